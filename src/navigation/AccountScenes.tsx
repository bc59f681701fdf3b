/*
 * Builds the navigators an account lives in: a drawer around one stack whose first screen is the
 * bottom tabs and whose other screens cover them. While the module loads, it flattens the scene
 * tables into one list, hands the resulting tree to `placeScenes`, and turns the same tables into
 * screens. Each tab has its own stack, and scenes marked `opensInFront` are registered in all of
 * these stacks. The tab bar looks its hiding rule up in that same flat list.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { createDrawerNavigator } from '@react-navigation/drawer'
import { getFocusedRouteNameFromRoute } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { Platform } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { ALL_MY_TABS, placeScenes, TABS } from './Actions'
import { CoveredView, makeScreen } from './makeScreen'
import { MenuTab } from './MenuTab'
import type { SceneKey } from './sceneParams'
import { stacksBesideTabs, tabs } from './scenes'
import type { SceneLine, Scenes, Tab } from './scenes'
import { SideMenu } from '../components/sideMenu/SideMenu'
import { AboveTabBar } from '../components/themed/SceneWrapper'
import { getHeaderHeight, scale } from '../helpers/scaling'
import { strings } from '../locales/strings'

const Drawer = createDrawerNavigator()
const Stack = createStackNavigator()
const Tabs = createBottomTabNavigator()

type AnyLine = SceneLine<SceneKey>
const listLines = (...stacks: Array<Scenes | undefined>) => stacks.flatMap((scenes = {}) => Object.entries(scenes) as Array<[SceneKey, AnyLine]>)
/**
 * Scenes with `opensInFront` belong to no single stack, so they are dropped here and reach the
 * tree through `anywhere` instead. The order of the table is kept, and `readScenes` starts an
 * unopened tab with `names[0]`.
 */
const listNames = (scenes: Scenes | undefined) => listLines(scenes).flatMap(([name, { opensInFront }]) => (opensInFront ? [] : name))

const besideTabs = Object.values(stacksBesideTabs)
const allLines = listLines(...tabs.map(({ scenes }) => scenes), ...besideTabs)
const linesAnywhere = allLines.filter(([, line]) => line.opensInFront)
// Runs once on import. `Actions` queues its steps until this call, then plays them in order, so
// the tree must be complete here.
placeScenes({
  tabs: tabs.map(({ key, scenes }) => ({ key, names: listNames(scenes) })),
  stacksBesideTabs: Object.fromEntries(Object.entries(stacksBesideTabs).map(([key, scenes]) => [key, listNames(scenes)])),
  anywhere: linesAnywhere.map(([name]) => name),
  lines: Object.fromEntries(allLines),
})

/**
 * Merging through an object leaves one screen per name: a stack with scenes a and b, where b opens
 * in front, gets b once although both lists hold it.
 */
const makeScreens = (lines: Array<[SceneKey, AnyLine]>) =>
  Object.entries({ ...Object.fromEntries(lines), ...Object.fromEntries(linesAnywhere) }).map(([name, line]) => (
    <Stack.Screen key={name} {...makeScreen(name as SceneKey, line)} />
  ))

function useStackOptions(): StackNavigationOptions {
  const { top } = useSafeAreaInsets()
  return {
    cardStyle: { flex: 1 },
    detachPreviousScreen: Platform.OS !== 'web', // a browser would measure every row of a long list anew when its cover goes
    headerShadowVisible: false,
    headerStyle: { height: getHeaderHeight() + top },
    headerTitleAlign: 'center',
    headerTransparent: true,
  }
}

function makeTab({ key, scenes }: Tab) {
  // Built once per tab, outside the component, so a redraw reuses the same screens and doesn't
  // remount their scenes.
  const screens = makeScreens(listLines(scenes))
  const TabStack = () => (
    <AboveTabBar value>
      <Stack.Navigator screenOptions={useStackOptions()}>{screens}</Stack.Navigator>
    </AboveTabBar>
  )
  return <Tabs.Screen key={key} component={TabStack} name={key} />
}

const tabScreens = tabs.map(makeTab)

function TabBar({ state }: BottomTabBarProps) {
  // Undefined while the tab has no nested state yet; no line matches then, and the bar shows.
  const name = getFocusedRouteNameFromRoute(state.routes[state.index])
  const isHidden = allLines.some(([key, line]) => key === name && line.isTabBarHidden)
  return isHidden ? null : <MenuTab state={state} tabs={tabs} />
}

const BottomTabs = () => (
  <CoveredView>
    <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={(props) => <TabBar {...props} />}>
      {tabScreens}
    </Tabs.Navigator>
  </CoveredView>
)

const coverScreens = makeScreens(listLines(...besideTabs))

/**
 * The tabs must stay the first screen: that makes them the initial route, and `readScenes` takes
 * the routes after the first as covers.
 */
const AllMyTabs = () => (
  <Stack.Navigator screenOptions={useStackOptions()}>
    <Stack.Screen component={BottomTabs} name={TABS} options={{ headerShown: false }} />
    {coverScreens}
  </Stack.Navigator>
)

/** Everything that an account opens: the side drawer, the tabs, and the stacks that cover them. */
export const AccountScenes = () => (
  <Drawer.Navigator
    drawerContent={() => <SideMenu />}
    screenOptions={{
      drawerPosition: 'right',
      drawerStyle: { backgroundColor: 'transparent', width: scale(270) },
      drawerType: 'front',
      headerShown: false,
      overlayAccessibilityLabel: strings.string_cancel_cap,
    }}
  >
    <Drawer.Screen component={AllMyTabs} name={ALL_MY_TABS} />
  </Drawer.Navigator>
)
