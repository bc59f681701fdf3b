import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'

import { holdAccount } from './holdAccount'
import { useSelector } from './hooks'
import { tellUser } from './tellUser'
import type { ThunkAction } from './thunk'
import type { ZelkAccount } from '../../core-shim/types/account'
import { showError } from '../components/themed/showError'

type Listener = (ended?: string, result?: unknown) => void

/** What runs, by its user and a name that tells what counts as the same. A scene can't know: "Back" closes it, and the next one would offer the same again. */
const running = new Map<string, Promise<unknown>>()
const getKey = ({ id }: ZelkAccount, name: string) => `${id} ${name}`
const listeners = new Set<Listener>()

function listen(listener: Listener) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
/** The scene in front hears of it first: it may lead on, before those below it close. */
const tell: Listener = (...end) => [...listeners].reverse().forEach((listener) => listener(...end))

/** Runs what must not be paid twice. Whoever asks for the same meanwhile joins it: all get its end, but no other user who has logged in. */
export const runOnce =
  <Result>(name: string, action: ThunkAction<Promise<Result>>): ThunkAction<Promise<Result | undefined>> =>
  async (dispatch, getState) => {
    const { account, isSameUser } = holdAccount(getState)
    const key = getKey(account, name)

    async function run() {
      try {
        const result = await action(dispatch, getState)
        if (!isSameUser()) return
        tell(name, result)
        return result
      } catch (error) {
        if (isSameUser()) throw error
        dispatch(tellUser(account, () => showError(error)))
      } finally {
        running.delete(key)
        tell()
      }
    }
    if (!running.has(key)) {
      // in a later turn, so that a slider sees it begin even if it is refused at once
      running.set(key, Promise.resolve().then(run))
      tell()
    }
    return (await running.get(key)) as Result | undefined
  }

/** For what runs elsewhere, such as a payment: lets the open scenes know that it is done. */
export const endAction = (name: string, result?: unknown): void => tell(name, result)

/** Whether it runs, whichever scene began it. */
export function useIsRunning(name: string): boolean {
  const account = useSelector((state) => state.core.account)
  return useSyncExternalStore(listen, () => running.has(getKey(account, name)))
}

/** Calls back once it is done, whichever scene began it: this one closes together with that. */
export function useEnd<Result>(name: string, onEnd: (result: Result) => void): void {
  const end = useEffectEvent(onEnd)
  useEffect(
    () =>
      listen((ended, result) => {
        if (ended === name) end(result as Result)
      }),
    [name],
  )
}
