import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { StoreContext } from '../state/hooks'
import { makeStore } from '../state/makeStore'
import type { ThunkAction } from '../state/thunk'
import type { Imports } from '../types'
import { showError } from './themed/showError'

interface Props {
  children: ReactNode
  /** Those of the first render count. */
  imports: Imports
  initialAction: ThunkAction<Promise<void>>
}

/** Gives each public screen a store of its own, for as long as it is mounted. */
export function ScreenStore({ children, imports, initialAction }: Props) {
  const [{ start, store }] = useState(() => {
    const store = makeStore(imports)
    return { start: () => store.dispatch(initialAction).catch(showError), store }
  })
  useEffect(() => {
    void start()
  }, [start])

  return (
    <Provider context={StoreContext} store={store}>
      {children}
    </Provider>
  )
}
