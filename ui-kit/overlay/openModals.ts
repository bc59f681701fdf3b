import { useEffect } from 'react'

import { makeEvent } from '../events'

let count = 0
const [watchClosing, emitClosing] = makeEvent()

/** Counts the modal from which it is called. */
export function useOpenModal(): void {
  useEffect(() => {
    count++
    return () => {
      count--
      emitClosing()
    }
  }, [])
}

/** For questions that nobody has asked for: they wait until no other one is open. */
export async function waitForModals(): Promise<void> {
  while (count > 0) {
    await new Promise<void>((resolve) => {
      const stop = watchClosing(() => {
        stop()
        resolve()
      })
    })
  }
}
