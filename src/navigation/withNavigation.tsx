import { DrawerActions, StackActions } from '@react-navigation/native'
import type { NavigationProp, ParamListBase } from '@react-navigation/native'
import type { ComponentType } from 'react'

import { Actions } from './Actions'
import type { SceneRoute } from './Actions'
import type { SceneKey, SceneParams } from './sceneParams'

type Router = NavigationProp<ParamListBase>

function makeNavigation<K extends SceneKey>(router: Router) {
  return {
    addListener: (event: 'focus' | 'blur' | 'beforeRemove', callback: () => void) => router.addListener(event, callback),
    isFocused: () => router.isFocused(),
    navigate: Actions.jump,
    push: Actions.push,
    replace: Actions.replace,
    setParams: (params: SceneParams[K]) => router.setParams({ route: { name: Actions.currentScene, params } }),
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

export type Navigation<K extends SceneKey = SceneKey> = ReturnType<typeof makeNavigation<K>>
/** What a scene gets from the scene tree: `SceneProps<typeof SEND>`. */
export interface SceneProps<K extends SceneKey> extends SceneRoute<SceneParams[K]> {
  navigation: Navigation<K>
}

/** Hands a scene the app's navigation object, and its parameters at `route.params`. */
export function withNavigation<K extends SceneKey>(Scene: ComponentType<SceneProps<K>>) {
  function WithNavigation({ navigation, route }: { navigation: Router; route: { name: string; params?: object } }) {
    const props = { route: { name: route.name }, ...route.params, navigation: makeNavigation<K>(navigation) } as SceneProps<K>
    return <Scene {...props} />
  }
  WithNavigation.displayName = `WithNavigation(${Scene.displayName ?? (Scene.name || 'Component')})`
  return WithNavigation
}
