import type { Dispatch } from '../state/thunk'

/** Every scene reads its parameters at `route.params`, whoever opened it. */
export interface SceneRoute<P = unknown> {
  route: { name: string; params: P }
}

export interface OpenScene {
  key: string
  name: string
  params?: SceneRoute
}

/** The account's open scenes. Those that cover the tabs lie in one pile, whatever stacks they belong to. */
export interface OpenScenes {
  tab: number
  tabs: OpenScene[][]
  covers: OpenScene[]
}

/** Which scenes each stack declares, the first one first. A scene of `anywhere` opens in whichever stack is in front. */
export interface SceneTree {
  tabs: Array<{ key: string; names: string[] }>
  stacksBesideTabs: { [key: string]: string[] }
  anywhere: string[]
  lines: { [name: string]: { defaultParams?: unknown; onBack?: (dispatch: Dispatch, params: any) => unknown } }
}

let lastKey = 0
export const makeScene = (name: string, params: unknown): OpenScene => ({ key: `${name}-${++lastKey}`, name, params: { route: { name, params } } })

export const findFront = ({ covers, tab, tabs }: OpenScenes): OpenScene => covers.at(-1) ?? tabs[tab].at(-1)!

/** Where a key leads: among the covers, or to the tab of that number. */
export function findPlace(tree: SceneTree, { covers, tab }: OpenScenes, name: string): 'covers' | number | undefined {
  const isIn = (names: string[]) => names.includes(name)
  if (isIn(tree.anywhere)) return covers.length > 0 ? 'covers' : tab
  if (covers.length === 0 && isIn(tree.tabs[tab].names)) return tab
  if (Object.values(tree.stacksBesideTabs).some(isIn)) return 'covers'
  const index = tree.tabs.findIndex(({ names }) => isIn(names))
  return index === -1 ? undefined : index
}

const changeTab = (open: OpenScenes, tab: number, change: (scenes: OpenScene[]) => OpenScene[]): OpenScenes => ({
  tab,
  tabs: open.tabs.map((scenes, i) => (i === tab ? change(scenes) : scenes)),
  covers: [],
})

const changePlace = (open: OpenScenes, place: 'covers' | number, change: (scenes: OpenScene[]) => OpenScene[]): OpenScenes =>
  place === 'covers' ? { ...open, covers: change(open.covers) } : changeTab(open, place, change)

/** A key that names a stack alone shows that stack as it stands. */
function showStack(tree: SceneTree, open: OpenScenes, key: string): OpenScenes | undefined {
  const tab = tree.tabs.findIndex((other) => other.key === key)
  if (tab !== -1) return changeTab(open, tab, (scenes) => scenes)
  const names = tree.stacksBesideTabs[key]
  if (names == null) return
  const last = open.covers.findLastIndex((scene) => names.includes(scene.name))
  return { ...open, covers: last === -1 ? [...open.covers, makeScene(names[0], tree.lines[names[0]].defaultParams)] : open.covers.slice(0, last + 1) }
}

export type Step = (open: OpenScenes, tree: SceneTree) => OpenScenes

/** A new scene on top. A tab's first scene exists only once, so this goes to it. */
export const pushScene =
  (scene: OpenScene): Step =>
  (open, tree) => {
    const place = findPlace(tree, open, scene.name)
    if (place == null) return showStack(tree, open, scene.name) ?? open
    if (place !== 'covers' && scene.name === tree.tabs[place].names[0]) return jumpToScene(scene)(open, tree)
    return changePlace(open, place, (scenes) => [...scenes, scene])
  }

/** Back to the scene if it is open, with its new parameters. */
export const jumpToScene =
  (scene: OpenScene): Step =>
  (open, tree) => {
    const place = findPlace(tree, open, scene.name)
    if (place == null) return showStack(tree, open, scene.name) ?? open
    return changePlace(open, place, (scenes) => {
      const index = scenes.findLastIndex(({ name }) => name === scene.name)
      return index === -1 ? [...scenes, scene] : [...scenes.slice(0, index), { ...scenes[index], params: scene.params }]
    })
  }

/** Closes all that lies above the scene, across stacks and tabs. */
export const popToScene =
  (name: string): Step =>
  (open) => {
    const isIt = (scene: OpenScene) => scene.name === name
    const cover = open.covers.findLastIndex(isIt)
    if (cover !== -1) return { ...open, covers: open.covers.slice(0, cover + 1) }
    const tab = open.tabs[open.tab].some(isIt) ? open.tab : open.tabs.findIndex((scenes) => scenes.some(isIt))
    return tab === -1 ? open : changeTab(open, tab, (scenes) => scenes.slice(0, scenes.findLastIndex(isIt) + 1))
  }

/** Closes the scene in front. The first tab's first scene stays. */
export const popScene: Step = (open) => {
  if (open.covers.length > 0) return { ...open, covers: open.covers.slice(0, -1) }
  if (open.tabs[open.tab].length > 1) return changeTab(open, open.tab, (scenes) => scenes.slice(0, -1))
  return { ...open, tab: 0 }
}

/** Where the part of the pile ends that belongs to the same stack as the scene at the index. */
function endOfStack(tree: SceneTree, covers: OpenScene[], index: number) {
  const stack = Object.values(tree.stacksBesideTabs).find((names) => names.includes(covers[index].name)) ?? []
  const next = covers.findIndex(({ name }, i) => i > index && !stack.includes(name) && !tree.anywhere.includes(name))
  return next === -1 ? covers.length : next
}

/** A scene goes with all that its own stack holds above it, and what lies further above stays. Another may take its place. */
const takeOut =
  (key: string, heirs: OpenScene[] = []): Step =>
  (open, tree) => {
    const index = open.covers.findIndex((scene) => scene.key === key)
    if (index !== -1) {
      return { ...open, covers: [...open.covers.slice(0, index), ...heirs, ...open.covers.slice(endOfStack(tree, open.covers, index))] }
    }
    const tabs = open.tabs.map((scenes) => {
      const place = scenes.findIndex((scene) => scene.key === key)
      // a tab keeps its first scene
      return place === -1 ? scenes : [...scenes.slice(0, Math.max(place, 1)), ...heirs]
    })
    return { ...open, tabs }
  }

export const closeScene = (key: string) => takeOut(key)

export const replaceScene =
  (key: string, heir: OpenScene): Step =>
  (open, tree) => {
    const tab = open.tabs.findIndex((scenes) => scenes.some((scene) => scene.key === key))
    const names = tab === -1 ? Object.values(tree.stacksBesideTabs).flat() : tree.tabs[tab].names.slice(1)
    if (names.includes(heir.name) || tree.anywhere.includes(heir.name)) return takeOut(key, [heir])(open, tree)
    const rest = takeOut(key)(open, tree)
    // nobody is taken along from elsewhere
    return findFront(open).key === key ? pushScene(heir)(rest, tree) : rest
  }

/** Back to the first scene of the stack in front. */
export const popToTop: Step = (open, tree) => {
  if (open.covers.length === 0) return changeTab(open, open.tab, (scenes) => scenes.slice(0, 1))
  const first = open.covers.findIndex((_, index) => endOfStack(tree, open.covers, index) === open.covers.length)
  return { ...open, covers: open.covers.slice(0, first + 1) }
}
