import { useRef, useState } from 'react'

export type PressHandler = (() => unknown) | null

const isPromise = (value: unknown): value is Promise<unknown> => typeof (value as Promise<unknown> | null | undefined)?.then === 'function'

/** Tells whether the promise of the last press is still pending, and gives the handler that ignores presses meanwhile. */
export function usePendingPress(onPress?: PressHandler, onError?: (error: unknown) => void): [boolean, () => void] {
  const [pending, setPending] = useState(false)
  // the state reaches the next handler only with the next render: too late for a quick second press
  const busy = useRef(false)

  function finish(): void {
    busy.current = false
    setPending(false)
  }

  function handlePress(): void {
    if (onPress == null || busy.current) return
    const result = onPress()
    if (!isPromise(result)) return
    busy.current = true
    setPending(true)
    result.then(finish, (error: unknown) => {
      finish()
      onError?.(error)
    })
  }
  return [pending, handlePress]
}
