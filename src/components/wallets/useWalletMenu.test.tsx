import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { useWalletMenu } from './useWalletMenu'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { loadMenu } from '../../../ui-kit/loadModule'
import { makeStore } from '../../state/makeStore'
import { OverlayHost } from '../themed/OverlayHost'

jest.mock('../../../ui-kit/loadModule', () => ({ loadMenu: jest.fn() }))
const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue(undefined)

test.each([
  ['opens once, however often it was asked for meanwhile', false, 1],
  ['stays away after a logout', true, 0],
])('a menu whose code comes late %s', async (_, isLoggedOut, times) => {
  show.mockClear()
  let load = () => {}
  const menu = await import('../../actions/wallets/showWalletListMenu')
  jest.mocked(loadMenu).mockReturnValue(new Promise((resolve) => (load = () => resolve(menu))))
  const store = makeStore()
  store.dispatch({ type: 'LOGIN', data: { currencyConfig: {} } as Partial<ZelkAccount> as ZelkAccount })
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>
  const { result } = renderHook(() => useWalletMenu('a'), { wrapper })

  act(() => void result.current())
  act(() => void result.current())
  if (isLoggedOut) act(() => void store.dispatch({ type: 'LOGOUT', data: {} }))
  await act(async () => load())
  expect(show).toHaveBeenCalledTimes(times)
})
