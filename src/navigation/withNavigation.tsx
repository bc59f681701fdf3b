import { DrawerActions, StackActions } from '@react-navigation/native'
import type { NavigationProp, ParamListBase } from '@react-navigation/native'
import type { ComponentType } from 'react'

import { Actions } from './Actions'
import type { SceneParams } from './Actions'

type Router = NavigationProp<ParamListBase>

function makeNavigation(router: Router) {
  return {
    addListener: (event: 'focus' | 'blur' | 'beforeRemove', callback: () => void) => router.addListener(event, callback),
    isFocused: () => router.isFocused(),
    navigate: Actions.jump,
    push: Actions.push,
    replace: Actions.replace,
    setParams: (params: object) => router.setParams({ route: { name: Actions.currentScene, params } }),
    goBack: () => router.goBack(),
    pop: Actions.pop,
    popToTop: () => router.dispatch(StackActions.popToTop()),
    openDrawer: Actions.drawerOpen,
    closeDrawer: Actions.drawerClose,
    toggleDrawer: () => router.dispatch(DrawerActions.toggleDrawer()),
    get state() {
      return router.getState()
    },
  }
}

export type Navigation = ReturnType<typeof makeNavigation>
/** What a scene gets from the scene tree. */
export interface SceneProps<Params = undefined> extends SceneParams<Params> {
  navigation: Navigation
}

/** Hands a scene the app's navigation object, and its parameters at `route.params`. */
export function withNavigation<Props extends SceneProps<any>>(Scene: ComponentType<Props>) {
  function WithNavigation({ navigation, route }: { navigation: Router; route: { name: string; params?: object } }) {
    const props = { route: { name: route.name }, ...route.params, navigation: makeNavigation(navigation) } as Props
    return <Scene {...props} />
  }
  WithNavigation.displayName = `WithNavigation(${Scene.displayName ?? (Scene.name || 'Component')})`
  return WithNavigation
}
