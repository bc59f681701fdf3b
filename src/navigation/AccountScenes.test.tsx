import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, render } from '@testing-library/react-native'

import { AccountScenes } from './AccountScenes'
import { Actions as TypedActions, navigationRef } from './Actions'
import { LOGIN, ZELK } from './sceneKeys'
import type { SceneProps } from './withNavigation'

jest.mock('../components/sideMenu/SideMenu', () => ({ SideMenu: () => null }))
jest.mock('./scenes', () => {
  const scenesOf = (names: string[]) => Object.fromEntries(names.map((name) => [name, { component: MockScene, isGuarded: false }]))
  const tab = (key: string, ...names: string[]) => ({ key, title: key, renderIcon: () => null, open: jest.fn(), scenes: scenesOf(names) })
  return { tabs: [tab('wallets', 'list', 'details'), tab('buy', 'buy', 'offer')], stacksBesideTabs: { send: scenesOf(['send', 'fee']) } }
})

let shown: SceneProps<any>
function Scene(props: SceneProps<any>) {
  if (props.navigation.isFocused()) shown = props
  return null
}
function MockScene(props: any) {
  return <Scene {...props} />
}
// the small tree has keys of its own
const Actions: any = TypedActions

const Login = () => null
const Root = createStackNavigator()
jest.useFakeTimers()
beforeEach(() => {
  // the router is wary of a stack that is called like its first scene
  jest.spyOn(console, 'warn').mockReturnValue()
  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen component={Login} name={LOGIN} />
        <Root.Screen component={AccountScenes} name={ZELK} />
      </Root.Navigator>
    </NavigationContainer>,
  )
  act(() => Actions.push(ZELK))
})

const go = (...steps: Array<() => void>) => {
  for (const step of steps) act(step)
  return Actions.currentScene
}

test('scenes are found wherever they stand, and none is opened twice on the way', () => {
  expect(Actions.currentScene).toBe('list')
  expect(go(() => Actions.push('details'))).toBe('details')
  expect(go(() => Actions.push('fee'))).toBe('fee')
  expect(go(Actions.pop)).toBe('send')
  expect(go(() => Actions.jump('offer'))).toBe('offer')
  expect(go(() => Actions.jump('wallets'))).toBe('details')
  expect(go(() => Actions.jump('list'))).toBe('list')
  // nothing is left between the list and the login
  expect(go(Actions.pop)).toBe(LOGIN)
})

test('a scene reads its parameters at route.params, whoever opened it', () => {
  const params = { id: 1 }
  go(() => Actions.push('details', params))
  expect(shown.route).toEqual({ name: 'details', params })
  expect(shown.route.params).toBe(params)
  go(() => Actions.refresh({ id: 2 }))
  expect(shown.route).toEqual({ name: 'details', params: { id: 2 } })
  go(() => shown.navigation.navigate('send'))
  expect(shown.route).toEqual({ name: 'send', params: undefined })
  expect(Actions.currentParams).toEqual({ route: shown.route })
})

test('the open drawer stands for the scene in front', () => {
  expect(go(Actions.drawerOpen)).toBe('DrawerOpen')
  expect(go(Actions.drawerClose)).toBe('list')
})
