import { DrawerActions } from '@react-navigation/native'
import type { NavigationProp, ParamListBase } from '@react-navigation/native'
import type { ComponentType } from 'react'

import { Actions, holdScene } from './Actions'
import type { SceneRoute } from './openScenes'
import { WALLET_LIST_SCENE } from './sceneKeys'
import type { SceneKey, SceneParams } from './sceneParams'

type Router = NavigationProp<ParamListBase>
interface Route {
  key: string
  name: string
  params?: object
}

function makeNavigation<K extends SceneKey>(router: Router, { key, name }: Route) {
  // a late answer or a second tap does nothing once the user is elsewhere
  const hold = () => holdScene(key)
  return {
    addListener: (event: 'focus' | 'blur', callback: () => void) => router.addListener(event, callback),
    isFocused: () => router.isFocused(),
    navigate: ((...args) => hold().jump(...args)) as typeof Actions.jump,
    push: ((...args) => hold().push(...args)) as typeof Actions.push,
    replace: ((...args) => hold().replace(...args)) as typeof Actions.replace,
    setParams: (params: SceneParams[K]) => router.setParams({ route: { name, params } }),
    goBack: () => hold().pop(),
    pop: () => hold().pop(),
    /** Closes this scene and no other, covered or not. */
    close: () => hold().close(),
    /** Ends the scene where its subject is gone: back to the wallet list, or quietly below what covers it. */
    leave: () => (hold().isInFront() ? Actions.popTo(WALLET_LIST_SCENE) : hold().close()),
    popToTop: () => hold().popToTop(),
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

/** Hands a scene the app's navigation object, which moves only while the scene is in front, and its parameters at `route.params`. */
export function withNavigation<K extends SceneKey>(Scene: ComponentType<SceneProps<K>>) {
  function WithNavigation({ navigation, route }: { navigation: Router; route: Route }) {
    const props = { route: { name: route.name }, ...route.params, navigation: makeNavigation<K>(navigation, route) } as SceneProps<K>
    return <Scene {...props} />
  }
  WithNavigation.displayName = `WithNavigation(${Scene.displayName ?? (Scene.name || 'Component')})`
  return WithNavigation
}
