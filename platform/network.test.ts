import NetInfo from '@react-native-community/netinfo'
import type { NetInfoState } from '@react-native-community/netinfo'

import { network } from './network'

test('each change is told once, however often the system reports it', () => {
  const callback = jest.fn()
  network.watch(callback)
  const [[report]] = jest.mocked(NetInfo.addEventListener).mock.calls
  for (const isConnected of [false, false, true, true, false]) report({ isConnected } as NetInfoState)
  expect(callback.mock.calls).toEqual([[true], [false]])
})
