/*
 * Stubs stand in for the core and the services, so the tests drive the manager through the
 * callbacks that it hands to `CoreElement`: they open and close contexts, report a failure and
 * change the app's state. Each test starts with a new render, cleared mocks and a mount count of
 * zero. The services stub prints the context's id with its own mount number, which tells a remount
 * from a mere change of props.
 */
import { act, render, screen } from '@testing-library/react-native'
import { AppState, Linking } from 'react-native'

import type { CoreElementProps } from './CoreElement'
import { ZelkCoreManager } from './ZelkCoreManager'
import type { ZelkContext } from '../../core-shim/types/context'
import { links } from '../../platform/links'
import { splash } from '../../platform/splash'
import { showSystemAlert } from '../../platform/systemAlert'

/**
 * Set with each render of the stub, so it holds the manager's latest callbacks.
 */
let core: CoreElementProps
jest.mock('./CoreElement', () => ({
  CoreElement(props: CoreElementProps) {
    core = props
    return null
  },
}))
let mockMounts = 0
jest.mock('./Services', () => {
  const { useState } = jest.requireActual('react')
  const { Text } = jest.requireActual('react-native')
  return {
    Services({ context }: { context: ZelkContext }) {
      // The initialiser runs once per mount: a re-render keeps its number, and a new key brings
      // the next one.
      const [mount] = useState(() => ++mockMounts)
      return <Text>{`${context.appId}, services ${mount}`}</Text>
    },
  }
})
jest.mock('../components/themed/LoadingScene', () => ({
  LoadingScene: () => {
    const { Text } = jest.requireActual('react-native')
    return <Text>loading</Text>
  },
}))
jest.mock('../../platform/splash', () => ({ splash: { hide: jest.fn(async () => {}) } }))
jest.mock('../../platform/systemAlert', () => ({ showSystemAlert: jest.fn() }))

const listen = jest.spyOn(AppState, 'addEventListener')
beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'log').mockReturnValue()
  mockMounts = 0
  render(<ZelkCoreManager />)
})

/**
 * Hands the manager a fake context with just the members it uses. `on` keeps the callback whatever
 * the event is, which is enough because the manager subscribes to `close` alone.
 */
function open(appId: string) {
  let close = () => {}
  const changePaused = jest.fn(async () => {})
  const on = (event: string, callback: () => void) => (close = callback)
  act(() => core.onContext({ appId, changePaused, on } as unknown as ZelkContext))
  return { changePaused, close: () => act(close) }
}

test('every context gets services of its own, and only the present one can close them', () => {
  expect(screen.getByText('loading')).toBeTruthy()
  const first = open('first')
  expect(screen.getByText('first, services 1')).toBeTruthy()
  const second = open('second')
  // This close comes after the second context has taken over, so it must change nothing.
  first.close()
  expect(screen.getByText('second, services 2')).toBeTruthy()
  second.close()
  expect(screen.getByText('loading')).toBeTruthy()
  open('third')
  expect(screen.getByText('third, services 3')).toBeTruthy()
  expect(splash.hide).toHaveBeenCalledTimes(1)
  expect(splash.hide).toHaveBeenCalledWith({ delay: 500, duration: 850 })
})

test('a core that fails closes the splash and says why', () => {
  act(() => core.onError(new TypeError('no core')))
  expect(splash.hide).toHaveBeenCalledTimes(1)
  expect(showSystemAlert).toHaveBeenCalledWith('Zelk core failed to load', 'TypeError: no core')
  expect(screen.getByText('loading')).toBeTruthy()
})

test('the core pauses 20 seconds after the app leaves the screen, and resumes at once', () => {
  const { changePaused } = open('first')
  const change = listen.mock.calls.filter(([event]) => event === 'change').at(-1)?.[1]
  // `inactive` already asks for the pause and `background` adds nothing, so three states lead to
  // two calls.
  for (const state of ['inactive', 'background', 'active'] as const) act(() => change?.(state))
  expect(changePaused.mock.calls).toEqual([
    [true, { secondsDelay: 20 }],
    [false, { secondsDelay: 0 }],
  ])
})

test('each link opens once, also the one that opens the app again after it was closed', async () => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('zelk://swap')
  expect([await links.takeInitialUrl(), await links.takeInitialUrl()]).toEqual(['zelk://swap', null])
  // The new mount calls `expectInitialUrl` again, after which the same link can be taken once
  // more.
  screen.unmount()
  render(<ZelkCoreManager />)
  expect(await links.takeInitialUrl()).toBe('zelk://swap')
})
