import { useRef, useState } from 'react'

interface Options {
  initialText?: string
  /** Checks the text: true accepts it, a text tells what is wrong with it. */
  onSubmit?: (text: string) => Promise<boolean | string>
  onAccept: (text: string) => void
  onError: (error: unknown) => void
  /** The text has to be mended. */
  onRefuse?: () => void
}

/** The inner life of a modal that asks for one text. */
export function useTextSubmit({ initialText = '', onSubmit, onAccept, onError, onRefuse }: Options) {
  const [text, setText] = useState(initialText)
  const [error, setError] = useState<string>()
  const [submitting, setSubmitting] = useState(false)
  const running = useRef(false)
  const latest = useRef(text)

  function handleChange(next: string): void {
    latest.current = next
    setText(next)
    setError(undefined)
  }

  async function handleSubmit(): Promise<void> {
    // keys and presses may come faster than the modal is drawn anew: only the refs are up to date
    const submitted = latest.current
    if (onSubmit == null) return onAccept(submitted)
    if (running.current) return
    running.current = true
    setSubmitting(true)
    let accepted = false
    try {
      const result = await onSubmit(submitted)
      accepted = result === true
      if (accepted) {
        onAccept(submitted)
      } else {
        if (typeof result === 'string' && latest.current === submitted) setError(result)
        onRefuse?.()
      }
    } catch (reason) {
      onError(reason)
    }
    // the return key still works while the modal leaves
    running.current = accepted
    setSubmitting(false)
  }
  return { text, error, submitting, handleChange, handleSubmit }
}
