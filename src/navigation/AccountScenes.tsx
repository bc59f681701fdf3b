import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createDrawerNavigator } from '@react-navigation/drawer'
import { createStackNavigator } from '@react-navigation/stack'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { placeScenes } from './Actions'
import { makeScreen } from './makeScreen'
import { MenuTab } from './MenuTab'
import { ZELK } from './sceneKeys'
import type { SceneKey } from './sceneParams'
import { stacksBesideTabs, tabs } from './scenes'
import type { SceneLine, Scenes } from './scenes'
import { SideMenu } from '../components/sideMenu/SideMenu'
import { getHeaderHeight, scale } from '../helpers/scaling'
import { strings } from '../locales/strings'

const ALL_MY_TABS = 'AllMyTabs'
const TABS = 'tabs'

const Drawer = createDrawerNavigator()
const Stack = createStackNavigator()
const Tabs = createBottomTabNavigator()

const besideTabs = [ZELK, ALL_MY_TABS]
const inTabs = [...besideTabs, TABS]
/** A key that names a stack and a scene in it means the scene. */
const placesIn = (containers: string[], key: string, scenes: Scenes) => [[key, containers], ...Object.keys(scenes).map((name) => [name, [...containers, key]])]
placeScenes(
  Object.fromEntries([
    ...tabs.flatMap(({ key, scenes }) => placesIn(inTabs, key, scenes)),
    ...Object.entries(stacksBesideTabs).flatMap(([key, scenes]) => placesIn(besideTabs, key, scenes)),
  ]),
)

function makeSceneStack(scenes: Scenes) {
  const screens = Object.entries(scenes).map(([name, line]) => (
    <Stack.Screen key={name} name={name} {...makeScreen(name as SceneKey, line as SceneLine<SceneKey>)} />
  ))
  return function SceneStack() {
    const { top } = useSafeAreaInsets()
    const headerStyle = { height: getHeaderHeight() + top }
    return (
      <Stack.Navigator screenOptions={{ cardStyle: { flex: 1 }, headerShadowVisible: false, headerStyle, headerTitleAlign: 'center', headerTransparent: true }}>
        {screens}
      </Stack.Navigator>
    )
  }
}

const tabStacks = tabs.map(({ key, scenes }) => <Tabs.Screen key={key} component={makeSceneStack(scenes)} name={key} />)
const otherStacks = Object.entries(stacksBesideTabs).map(([key, scenes]) => <Stack.Screen key={key} component={makeSceneStack(scenes)} name={key} />)

const BottomTabs = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={({ state }) => <MenuTab state={state} tabs={tabs} />}>
    {tabStacks}
  </Tabs.Navigator>
)

const AllMyTabs = () => (
  <Stack.Navigator screenOptions={{ cardStyle: { flex: 1 }, headerShown: false }}>
    <Stack.Screen component={BottomTabs} name={TABS} />
    {otherStacks}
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
