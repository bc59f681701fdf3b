import { CommonActions, createNavigationContainerRef, DrawerActions, StackActions, type NavigationState, type ParamListBase } from '@react-navigation/native'

import type { ParamsArgument, SceneKey, SceneParams } from './sceneParams'

type Params = object | undefined

/** Every scene reads its parameters at `route.params`, whoever opened it. */
export interface SceneRoute<P = unknown> {
  route: { name: string; params: P }
}

export const navigationRef = createNavigationContainerRef<ParamListBase>()

// The containers around each scene, outside in. The scene tree tells them, since it lies above this file.
let containersOf: Record<string, readonly string[]> = {}
export function placeScenes(containers: typeof containersOf) {
  containersOf = containers
}

const wrap = (name: string, params: Params): SceneRoute => ({ route: { name, params } })

/** The navigators around the scene in front, inside out. */
function navigatorsInFront() {
  const found: NavigationState[] = []
  let state = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  while (state != null) {
    found.unshift(state)
    state = state.routes[state.index]?.state as NavigationState | undefined
  }
  return found
}

function isDrawerOpen(state: NavigationState) {
  const history = state.history as Array<{ type: string; status?: string }> | undefined
  return state.type === 'drawer' && history?.findLast((entry) => entry.type === 'drawer')?.status === 'open'
}

function dispatch(action: Parameters<typeof navigationRef.dispatch>[0]) {
  if (navigationRef.isReady()) navigationRef.dispatch(action)
}

function jump<K extends SceneKey>(name: K, ...[params]: ParamsArgument<K>) {
  const [outermost = name, ...inner] = [...(containersOf[name] ?? []), name]
  // back to a scene or container that is open already, not to a second copy of it
  const nested = inner.reduceRight<object>((inside, screen) => ({ screen, params: inside, initial: false, pop: true }), wrap(name, params))
  dispatch(CommonActions.navigate(outermost, nested, { pop: true }))
}

export const Actions = {
  get currentScene(): string {
    if (navigatorsInFront().some(isDrawerOpen)) return 'DrawerOpen'
    return (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name) || ''
  },

  get currentParams(): Partial<SceneRoute> | undefined {
    return navigationRef.isReady() ? (navigationRef.getCurrentRoute()?.params as SceneRoute | undefined) : undefined
  },

  jump,

  push<K extends SceneKey>(name: K, ...args: ParamsArgument<K>) {
    const isNear = navigatorsInFront().some((state) => state.type === 'stack' && state.routeNames.includes(name))
    if (isNear) dispatch(StackActions.push(name, wrap(name, args[0])))
    else jump(name, ...args)
  },

  replace<K extends SceneKey>(name: K, ...[params]: ParamsArgument<K>) {
    dispatch(StackActions.replace(name, wrap(name, params)))
  },

  /** Takes the key of the scene in front as its type: `refresh<typeof SEND>({ … })`. */
  refresh<K extends SceneKey = never>(params: SceneParams[K]) {
    dispatch(CommonActions.setParams(wrap(Actions.currentScene, params)))
  },

  pop() {
    if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack()
  },

  popTo(name: SceneKey) {
    for (const state of navigatorsInFront()) {
      const index = state.type === 'stack' ? state.routes.findLastIndex((route) => route.name === name) : -1
      if (index === -1) continue
      if (index < state.index) dispatch({ ...StackActions.pop(state.index - index), target: state.key })
      return
    }
  },

  drawerOpen() {
    dispatch(DrawerActions.openDrawer())
  },

  drawerClose() {
    dispatch(DrawerActions.closeDrawer())
  },
}
