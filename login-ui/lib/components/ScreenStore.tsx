import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { launchPasswordRecovery } from '../actions/recovery/launchPasswordRecovery'
import { logAnd } from '../helpers/logAnd'
import type { Action } from '../state/Action'
import { StoreContext } from '../state/hooks'
import { makeStore } from '../state/makeStore'
import type { ThunkAction } from '../state/thunk'
import type { Imports } from '../types'
import { showError } from './themed/showError'

interface Props {
  children: ReactNode
  /** Those of the first render count, but for a new `recoveryKey`. */
  imports: Imports
  initialAction: Action | ThunkAction<Promise<void>>
  /** When the screen leaves. */
  finalAction?: ThunkAction<Promise<void>>
}

/** Gives each public screen a store of its own, for as long as it is mounted. */
export function ScreenStore({ children, imports, initialAction, finalAction }: Props) {
  const [store] = useState(() => {
    const made = makeStore(imports)
    // so that the first render shows its scene
    if (typeof initialAction !== 'function') made.dispatch(initialAction)
    return made
  })
  const start = useEffectEvent(() => {
    if (typeof initialAction === 'function') store.dispatch(initialAction).catch(showError)
  })
  const end = useEffectEvent(() => {
    if (finalAction != null) store.dispatch(finalAction).catch(logAnd(undefined))
  })
  useEffect(() => {
    start()
    return () => end()
  }, [])

  const { recoveryKey } = imports
  const [firstKey] = useState(recoveryKey)
  useEffect(() => {
    if (recoveryKey != null && recoveryKey !== firstKey) store.dispatch(launchPasswordRecovery(recoveryKey))
  }, [firstKey, recoveryKey, store])

  return (
    <Provider context={StoreContext} store={store}>
      {children}
    </Provider>
  )
}
