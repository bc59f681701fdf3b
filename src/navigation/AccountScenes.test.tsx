import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { act, render } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Provider } from 'react-redux'
import { applyMiddleware, createStore } from 'redux'
import { thunk } from 'redux-thunk'

import { AccountScenes } from './AccountScenes'
import { Actions as TypedActions, findScene, holdScene, navigationRef } from './Actions'
import { LOGIN, ZELK } from './sceneKeys'
import type { SceneProps } from './withNavigation'
import type { ZelkAccount } from '../../core-shim/types/account'
import { handleBack } from '../actions/navigation/handleBack'
import { rootReducer } from '../state/rootReducer'

const mockLog: string[] = []
const mockBack = jest.fn()
jest.mock('../components/sideMenu/SideMenu', () => ({ SideMenu: () => null }))
jest.mock('./scenes', () => {
  const line = { component: MockScene, isGuarded: false }
  const scenesOf = (...names: string[]) => Object.fromEntries(names.map((name) => [name, line]))
  const tab = (key: string, scenes: object) => ({ key, title: key, renderIcon: () => null, open: jest.fn(), scenes })
  return {
    tabs: [
      tab('walletList', {
        ...scenesOf('walletListScene', 'transactionList', 'addToken'),
        transactionsExport: { ...line, getWalletId: (_: unknown, params: { walletId: string }) => params.walletId },
      }),
      tab('pluginBuy', { pluginBuy: { ...line, defaultParams: { direction: 'buy' } }, pluginView: line }),
    ],
    stacksBesideTabs: {
      send: { send: { ...line, onEnter: () => mockLog.push('enter'), onExit: () => mockLog.push('exit') }, changeMiningFee: line },
      manageTokens: scenesOf('manageTokens_notused', 'addToken'),
      settingsOverviewTab: { ...scenesOf('settingsOverview', 'changePin'), changePassword: { ...line, onBack: (...args: unknown[]) => mockBack(...args) } },
      pluginView: scenesOf('pluginView'),
      details: { transactionDetails: { ...line, opensInFront: true } },
    },
  }
})

let shown: SceneProps<any>
function MockScene(props: any) {
  useEffect(() => {
    if (props.navigation.isFocused()) shown = props
  })
  const { name, params } = props.route
  useEffect(() => {
    if (params?.id == null) return
    mockLog.push(`${name} ${params.id} begins`)
    return () => void mockLog.push(`${name} ${params.id} ends`)
  }, [name, params])
  return null
}
// the small tree gives its scenes parameters of its own
const Actions: any = TypedActions

const Login = () => null
const Root = createStackNavigator()
const store = createStore(rootReducer, undefined as any, applyMiddleware(thunk))
jest.useFakeTimers()
beforeEach(() => {
  render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Root.Navigator>
          <Root.Screen component={Login} name={LOGIN} />
          <Root.Screen component={AccountScenes} name={ZELK} />
        </Root.Navigator>
      </NavigationContainer>
    </Provider>,
  )
  act(() => Actions.push(ZELK))
  mockLog.length = 0
})

const go = (...steps: Array<() => void>) => {
  for (const step of steps) {
    act(step)
    act(() => jest.advanceTimersByTime(1000)) // the animations
  }
  return Actions.currentScene
}
const push = (name: string, params?: object) => () => Actions.push(name, params)
const jump = (name: string, params?: object) => () => Actions.jump(name, params)
const popTo = (name: string) => () => Actions.popTo(name)
/** The scenes that the back button meets. */
const listBack = () => {
  const names = [Actions.currentScene]
  while (names.at(-1) !== 'walletListScene') names.push(go(Actions.pop))
  return names.join(' ')
}

test('a key means its scene, wherever it is called from, and parameters arrive at route.params', () => {
  const params = { id: 1 }
  expect(go(push('transactionList'), push('send', params))).toBe('send')
  expect(shown.route).toEqual({ name: 'send', params })
  expect(shown.route.params).toBe(params)
  expect(Actions.currentParams).toEqual({ route: shown.route })
  go(() => Actions.refresh({ id: 2 }))
  expect(shown.route).toEqual({ name: 'send', params: { id: 2 } })

  go(push('changeMiningFee'), push('settingsOverview'), push('changePin'), push('transactionDetails'))
  expect(listBack()).toBe('transactionDetails changePin settingsOverview changeMiningFee send transactionList walletListScene')
  expect(go(Actions.pop)).toBe('walletListScene')

  expect(go(push('pluginBuy'))).toBe('pluginBuy')
  expect(shown.route.params).toEqual({ direction: 'buy' })
  // a key that names a stack alone shows it as it stands
  expect(go(push('transactionList'), jump('pluginBuy'), jump('walletList'))).toBe('transactionList')
  expect(go(push('settingsOverviewTab'), push('changePin'), push('send'), jump('settingsOverviewTab'))).toBe('changePin')
})

test('a key declared twice means the stack in front, else the one beside the tabs', () => {
  expect(go(push('pluginView'), Actions.pop)).toBe('walletListScene')
  go(push('pluginBuy'), push('pluginView'))
  expect(go(Actions.pop)).toBe('pluginBuy')
  go(jump('walletListScene'), push('manageTokens'), push('addToken'))
  expect(listBack()).toBe('addToken manageTokens_notused walletListScene')
})

test('push opens another one, jump and popTo go back to the open one', () => {
  go(push('transactionList'), push('send', { id: 1 }), push('settingsOverview'))
  go(push('send', { id: 2 }))
  expect(listBack()).toBe('send settingsOverview send transactionList walletListScene')
  go(push('send'), push('settingsOverview'), Actions.drawerOpen)
  expect(Actions.currentScene).toBe('DrawerOpen')
  expect(go(jump('send', { id: 3 }))).toBe('send')
  expect(shown.route.params).toEqual({ id: 3 })
  go(push('pluginBuy'), push('send'))
  expect(go(popTo('walletListScene'))).toBe('walletListScene')
  expect(go(popTo('send'))).toBe('walletListScene')
})

test('late work moves only those who are still there', () => {
  go(push('transactionList'))
  const work: any = holdScene()
  go(Actions.drawerOpen, () => work.push('send', { id: 1 }))
  expect(Actions.currentScene).toBe('send')
  expect(go(() => work.pop())).toBe('transactionList')
  go(push('settingsOverview'))
  go(
    () => work.pop(),
    () => work.replace('send'),
    () => work.push('send'),
  )
  expect(listBack()).toBe('settingsOverview transactionList walletListScene')

  go(push('send'))
  const { navigation }: any = shown
  go(push('settingsOverview'), () => navigation.goBack())
  expect(Actions.currentScene).toBe('settingsOverview')
  // covered ones go on request, and take along what their own stack holds above them
  go(() => findScene('send')?.close())
  expect(listBack()).toBe('settingsOverview walletListScene')
  go(push('send'))
  const sending: any = holdScene()
  go(push('changeMiningFee'), push('settingsOverview'), () => sending.giveWay('transactionDetails', { id: 5 }))
  expect(listBack()).toBe('settingsOverview transactionDetails walletListScene')
})

test('a scene ends before the one that takes its place begins', () => {
  go(push('send', { id: 1 }))
  go(() => Actions.replace('send', { id: 2 }))
  expect(mockLog).toEqual(['send 1 begins', 'enter', 'exit', 'send 1 ends', 'send 2 begins', 'enter'])
  go(push('changeMiningFee'), Actions.pop)
  expect(mockLog.slice(6)).toEqual(['exit', 'enter'])
  mockLog.length = 0
  // the animation of the closed one is still going on
  act(Actions.pop)
  go(push('send', { id: 3 }))
  expect(mockLog).toEqual(['exit', 'send 2 ends', 'send 3 begins', 'enter'])
})

test('a first scene can be asked for at once after the login, and goes with the logout', () => {
  go(popTo(LOGIN), push('send'))
  expect(Actions.currentScene).toBe(LOGIN)
  go(() => {
    Actions.push(ZELK)
    Actions.push('send', { id: 1 })
  })
  expect(listBack()).toBe('send walletListScene')
  expect(go(popTo(LOGIN), push(ZELK))).toBe('walletListScene')
})

test('a scene can have its own way back', () => {
  go(push('changePassword', { id: 1 }), () => store.dispatch(handleBack() as any))
  expect(mockBack).toHaveBeenCalledWith(expect.any(Function), { id: 1 })
  expect(Actions.currentScene).toBe('changePassword')
})

test('a scene of one wallet gives way once that is archived', () => {
  const archive = (archivedWalletIds: string[]) => () =>
    void store.dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data: { activeWalletIds: [], archivedWalletIds, currencyWallets: {} } } as any)
  go(push('transactionsExport', { walletId: 'a' }), archive(['b']))
  expect(Actions.currentScene).toBe('transactionsExport')
  expect(go(archive(['a', 'b']))).toBe('walletListScene')
  go(archive([]), push('transactionsExport', { walletId: 'a' }), push('settingsOverview'), archive(['a']))
  expect(listBack()).toBe('settingsOverview walletListScene')

  go(archive([]), push('transactionsExport', { walletId: 'a' }))
  const account = { ...store.getState().core.account, allKeys: [{ id: 'a', deleted: true }] } as ZelkAccount
  expect(go(() => void store.dispatch({ type: 'LOGIN', data: account }))).toBe('walletListScene')
})
