import { CommonActions, createNavigationContainerRef, DrawerActions } from '@react-navigation/native'
import type { NavigationState, ParamListBase, PartialState, Route } from '@react-navigation/native'

import { closeScene, findFront, jumpToScene, makeScene, popScene, popToScene, popToTop, pushScene, replaceScene } from './openScenes'
import type { OpenScene, OpenScenes, SceneRoute, SceneTree, Step } from './openScenes'
import { LOGIN, ZELK } from './sceneKeys'
import type { ParamsArgument, SceneKey, SceneParams } from './sceneParams'

type State = NavigationState | PartialState<NavigationState>
type AnyRoute = Partial<Route<string>> & { name: string; state?: State }

export const ALL_MY_TABS = 'AllMyTabs'
export const TABS = 'tabs'
export const navigationRef = createNavigationContainerRef<ParamListBase>()

// The scene tree lies above this file, and loads after the login scene.
let tree: SceneTree | undefined
let waiting: Step[] = []
export function placeScenes(loaded: SceneTree) {
  tree = loaded
  for (const step of waiting.splice(0)) change(step)
}

const getRoot = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined)
const findRoute = (state: State | undefined, name: string) => (state?.routes as AnyRoute[] | undefined)?.find((route) => route.name === name)

function readScenes(root: State, { tabs, lines }: SceneTree): OpenScenes {
  const pile = findRoute(findRoute(root, ZELK)?.state, ALL_MY_TABS)?.state
  const tabState = findRoute(pile, TABS)?.state
  return {
    tab: tabState?.index ?? 0,
    // the router makes a tab when it first shows
    tabs: tabs.map(
      ({ key, names }) => (findRoute(tabState, key)?.state?.routes as OpenScene[] | undefined) ?? [makeScene(names[0], lines[names[0]].defaultParams)],
    ),
    covers: (pile?.routes.slice(1) as OpenScene[] | undefined) ?? [],
  }
}

const withRoutes = (state: State | undefined, routes: AnyRoute[], index = routes.length - 1) => ({ ...state, routes, index }) as State

function writeScenes(root: State, { tabs }: SceneTree, open: OpenScenes, isDrawerKept: boolean): State {
  const zelk = findRoute(root, ZELK)!
  const allMyTabs = findRoute(zelk.state, ALL_MY_TABS) ?? { name: ALL_MY_TABS }
  const tabRoute = findRoute(allMyTabs.state, TABS) ?? { name: TABS }
  const tabRoutes = tabs.map(({ key }, i) => {
    const route = findRoute(tabRoute.state, key) ?? { name: key }
    return { ...route, state: withRoutes(route.state, open.tabs[i]) }
  })
  const pile = withRoutes(allMyTabs.state, [{ ...tabRoute, state: withRoutes(tabRoute.state, tabRoutes, open.tab) }, ...open.covers])
  const drawer = withRoutes(zelk.state, [{ ...allMyTabs, state: pile }])
  const history = drawer.history as Array<{ type: string }> | undefined
  const closedDrawer = { ...drawer, history: history?.filter(({ type }) => type !== 'drawer') } as State
  return withRoutes(
    root,
    (root.routes as AnyRoute[]).map((route) => (route === zelk ? { ...zelk, state: isDrawerKept ? drawer : closedDrawer } : route)),
  )
}

// A closed scene lives until its animation is over. One that opens meanwhile ends it, so that the old one cannot clean up the new one's work.
const animationTime = 500
let lastClosed = -Infinity
const abrupt = new Set<string>()
/** Whether the scene came in place of another. It waits until that has ended, and comes without an animation. */
export const isAbrupt = (key: string) => abrupt.has(key)
export const endAbrupt = (key: string) => void abrupt.delete(key)

const listKeys = ({ covers, tabs }: OpenScenes) => [...covers, ...tabs.flat()].map(({ key }) => key)

function change(step: Step, isDrawerKept = false) {
  const root = getRoot()
  if (findRoute(root, ZELK) == null) return
  if (tree == null) {
    waiting.push(step)
    return
  }
  const before = readScenes(root!, tree)
  const after = step(before, tree)
  const keys = new Set(listKeys(after))
  if (listKeys(before).some((key) => !keys.has(key))) lastClosed = Date.now()
  const front = findFront(after)
  if (Date.now() - lastClosed < animationTime && !listKeys(before).includes(front.key)) abrupt.add(front.key)
  navigationRef.resetRoot(writeScenes(root!, tree, after, isDrawerKept))
}

const make = (name: SceneKey, params: unknown) => makeScene(name, params ?? tree?.lines[name]?.defaultParams)

const getOpen = () => {
  const root = getRoot()
  return root != null && tree != null && findRoute(root, ZELK) != null ? readScenes(root, tree) : undefined
}

function getKeyInFront() {
  const open = getOpen()
  return open == null ? getRoot()?.routes.at(-1)?.key : findFront(open).key
}

function isDrawerOpen() {
  const history = findRoute(getRoot(), ZELK)?.state?.history as Array<{ type: string }> | undefined
  return history?.some(({ type }) => type === 'drawer') ?? false
}

function openAccount() {
  const root = getRoot()
  if (root != null && findRoute(root, ZELK) == null) navigationRef.resetRoot(withRoutes(root, [...(root.routes as AnyRoute[]), { name: ZELK }]))
}

function closeAccount() {
  waiting = []
  const root = getRoot()
  if (root != null) navigationRef.resetRoot(withRoutes(root, (root.routes as AnyRoute[]).slice(0, 1)))
}

export const Actions = {
  /** The key of the scene in front, or "DrawerOpen". */
  get currentScene(): string {
    if (isDrawerOpen()) return 'DrawerOpen'
    return (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name) || ''
  },

  get currentParams(): Partial<SceneRoute> | undefined {
    return navigationRef.isReady() ? (navigationRef.getCurrentRoute()?.params as SceneRoute | undefined) : undefined
  },

  /** Back to the scene if it is open; else like `push`. */
  jump<K extends SceneKey>(name: K, ...[params]: ParamsArgument<K>) {
    change(jumpToScene(make(name, params)))
  },

  /** Opens a new scene on top. */
  push<K extends SceneKey>(name: K, ...[params]: ParamsArgument<K>) {
    if (name === ZELK) openAccount()
    else change(pushScene(make(name, params)))
  },

  replace<K extends SceneKey>(name: K, ...[params]: ParamsArgument<K>) {
    const heir = make(name, params)
    change((open, sceneTree) => replaceScene(findFront(open).key, heir)(open, sceneTree), true)
  },

  /** Takes the key of the scene in front as its type: `refresh<typeof SEND>({ … })`. */
  refresh<K extends SceneKey = never>(params: SceneParams[K]) {
    const route = { name: Actions.currentScene, params }
    navigationRef.dispatch({ ...CommonActions.setParams({ route }), source: getKeyInFront() })
  },

  /** Closes the side menu, else the scene in front, but never the wallet list. */
  pop() {
    if (isDrawerOpen()) Actions.drawerClose()
    else change(popScene)
  },

  /** Closes all that lies above the scene, across stacks and tabs. */
  popTo(name: SceneKey) {
    if (name === LOGIN) closeAccount()
    else change(popToScene(name), true)
  },

  drawerOpen() {
    if (navigationRef.isReady()) navigationRef.dispatch(DrawerActions.openDrawer())
  },

  drawerClose() {
    if (navigationRef.isReady()) navigationRef.dispatch(DrawerActions.closeDrawer())
  },
}

/**
 * For work that may end late: remembers the scene in front. What it does to the scenes counts only while that one is still in front,
 * or one that it opened itself; whoever has gone elsewhere stays there.
 */
export function holdScene(key = getKeyInFront()) {
  const own = new Set([key])
  const isInFront = () => own.has(getKeyInFront())
  const whileInFront =
    <Args extends unknown[]>(run: (...args: Args) => void) =>
    (...args: Args) => {
      if (!isInFront()) return
      run(...args)
      own.add(getKeyInFront())
    }
  return {
    isInFront,
    jump: whileInFront(Actions.jump) as typeof Actions.jump,
    push: whileInFront(Actions.push) as typeof Actions.push,
    replace: whileInFront(Actions.replace) as typeof Actions.replace,
    /** Closes the scene in front, below an open side menu too. */
    pop: whileInFront(() => change(popScene, true)),
    popTo: whileInFront(Actions.popTo),
    popToTop: whileInFront(() => change(popToTop, true)),
    /** Closes the scene even where others cover it. These stay, but for those of its own stack. */
    close() {
      if (key != null) change(closeScene(key), true)
    },
    /** Puts another scene in its place, even where others cover it. */
    giveWay<K extends SceneKey>(name: K, ...[params]: ParamsArgument<K>) {
      if (key != null) change(replaceScene(key, make(name, params)), true)
    },
  }
}

/** What the back buttons do on the scene in front in place of closing it. */
export const getBackRule = () => tree?.lines[Actions.currentScene]?.onBack

/** Holds the uppermost open scene of that key, covered or not. */
export function findScene(name: SceneKey) {
  const open = getOpen()
  const scene = open && [...open.tabs.flat(), ...open.covers].findLast((other) => other.name === name)
  return scene && holdScene(scene.key)
}
