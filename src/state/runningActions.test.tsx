/*
 * Checks with a real store that work of one name runs once at a time, that later callers join it
 * and that mounted scenes hear of its end. The work is a promise settled by hand, so callers,
 * logouts and logins can be placed while it still runs. A mocked showError counts the alerts,
 * whether they come from the middleware or are held back until a login.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { makeStore } from './makeStore'
import { runOnce, useEnd, useIsRunning } from './runningActions'
import { tellAfterLogin } from './tellUser'
import type { ZelkAccount } from '../../core-shim/types/account'

/**
 * Jest lifts jest.mock above this line and lets its factory use outer variables only if their
 * names begin with "mock". The arrow function reads it only when called.
 */
const mockShowError = jest.fn()
jest.mock('../components/themed/showError', () => ({ showError: (error: unknown) => mockShowError(error) }))

/**
 * Shared by the tests, like the module's map of running work, so each test has to end what it
 * begins.
 */
const store = makeStore()
function logIn(id = 'ann') {
  const account = { id, currencyConfig: {} } as ZelkAccount
  store.dispatch({ type: 'LOGIN', data: account })
  tellAfterLogin(account)
}
const logOut = () => act(async () => void store.dispatch({ type: 'LOGOUT', data: {} }))
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>

/** Something that ends when the test says so. */
function makeWork() {
  // Does nothing until the work is called, which puts the promise's resolve in its place.
  let end = (_result: Promise<string>) => {}
  const work = jest.fn(() => new Promise<string>((resolve) => (end = resolve)))
  // Swallowed for the test only: errorAlert attaches its own handler to the same promise and still
  // reports the failure.
  const run = () => store.dispatch(runOnce('renew', work)).catch(() => {})
  // Resolving with a rejected promise makes the work fail, so this serves both outcomes.
  return { run, work, end: (result: Promise<string>) => act(async () => end(result)) }
}
beforeEach(() => void logIn())

test('whoever asks for the same joins it, and every open scene ends with it', async () => {
  const { end, run, work } = makeWork()
  const ended: string[] = []
  const openScene = (name: string) =>
    renderHook(
      () => {
        useEnd(name, (result: string) => ended.push(`${name}: ${result}`))
        return useIsRunning(name)
      },
      { wrapper },
    ).result
  const [scene, other] = [openScene('renew'), openScene('transfer')]
  await act(async () => void run())
  // Opened after the start, yet it must see the work as running.
  const late = openScene('renew')
  expect([scene.current, late.current, other.current]).toEqual([true, true, false])
  const joined = run()
  await end(Promise.resolve('done'))
  // The two scenes named renew each heard the end once; transfer heard nothing.
  expect([await joined, ended, scene.current]).toEqual(['done', ['renew: done', 'renew: done'], false])
  expect(work).toHaveBeenCalledTimes(1)

  await act(async () => void run()) // somebody may want two more years
  expect(work).toHaveBeenCalledTimes(2)
  await end(Promise.reject(new Error('No answer')))
  // A failure calls no onEnd, so the two earlier entries remain, but the scene no longer counts as
  // running.
  expect([ended.length, scene.current]).toEqual([2, false])
  expect(mockShowError).toHaveBeenCalledTimes(1)
})

test('a logout ends nothing: the same user finds it running at the next login, and alone hears of a failure', async () => {
  const { end, run, work } = makeWork()
  const onEnd = jest.fn()
  await act(async () => void run())
  await logOut()
  logIn()
  const scene = renderHook(() => (useEnd('renew', onEnd), useIsRunning('renew')), { wrapper }).result
  expect(scene.current).toBe(true)
  const joined = run()
  await end(Promise.resolve('done'))
  expect([await joined, onEnd.mock.calls, work.mock.calls.length]).toEqual(['done', [['done']], 1])

  await act(async () => void run())
  await logOut()
  await act(async () => void logIn('ben'))
  // The work still runs, but its key holds the first user's id, so the second user's scene doesn't
  // find it.
  expect(scene.current).toBe(false)
  // Drops the calls of the first test, so that the counts below concern this failure alone.
  mockShowError.mockClear()
  await end(Promise.reject(new Error('No answer')))
  expect(mockShowError).not.toHaveBeenCalled()
  await act(async () => void logIn())
  // The failure was held back for the user who began the work, and appears at that user's next
  // login.
  expect(mockShowError).toHaveBeenCalledTimes(1)
  expect(onEnd).toHaveBeenCalledTimes(1)
})
