import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { late } from './late'
import { loadFailure } from './loadFailure'
import { loadMenu, loadModule } from './loadModule'
import { network } from '../platform/network'

const connected = jest.spyOn(network, 'isConnected')
const load = jest.fn<Promise<string>, []>()
Object.assign(loadFailure, { offline: 'No network', gone: 'Restart', Scene: () => <Text>Restart</Text> })
beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'log').mockReturnValue()
  connected.mockResolvedValue(true)
  load.mockReset().mockRejectedValue(new Error('Not found'))
})
afterEach(() => jest.useRealTimers())

test.each([
  ['a scene', loadModule],
  ['a menu', loadMenu],
])('%s comes over a poor line, and says so when it never comes', async (_, loadPart) => {
  load.mockResolvedValueOnce('one').mockRejectedValueOnce(new Error('Timeout')).mockResolvedValueOnce('two')
  expect(await loadPart(load)).toBe('one')
  const second = loadPart(load)
  await jest.advanceTimersByTimeAsync(5000)
  expect(await second).toBe('two')

  const never = expect(loadPart(load)).rejects.toThrow('Restart')
  await jest.advanceTimersByTimeAsync(20_000)
  await never
})

test('without a network a scene waits, and a menu does not', async () => {
  connected.mockResolvedValue(false)
  await expect(loadMenu(load)).rejects.toThrow('No network')
  const scene = loadModule(load)
  await jest.advanceTimersByTimeAsync(60_000)
  connected.mockResolvedValue(true)
  load.mockResolvedValue('scene')
  await jest.advanceTimersByTimeAsync(5000)
  expect(await scene).toBe('scene')
})

test('in place of a scene that never comes stands why, and it is tried anew when opened again', async () => {
  const loadScene = jest.fn().mockRejectedValue(new Error('Not found'))
  const Scene = late(loadScene, () => <Text>Loading</Text>)
  const { unmount } = render(<Scene />)
  expect(screen.getByText('Loading')).toBeTruthy()
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  expect(screen.getByText('Restart')).toBeTruthy()
  unmount()

  loadScene.mockResolvedValue(() => <Text>Wallets</Text>)
  render(<Scene />)
  await act(() => jest.advanceTimersByTimeAsync(0))
  expect(screen.getByText('Wallets')).toBeTruthy()
})
