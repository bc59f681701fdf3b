import { useRef, useState } from 'react'

interface Options {
  initialText?: string
  /** Checks the text: true accepts it, a text tells what is wrong with it. */
  onSubmit?: (text: string) => Promise<boolean | string>
  onAccept: (text: string) => void
  onError: (error: unknown) => void
}

/** The inner life of a modal that asks for one text. */
export function useTextSubmit({ initialText = '', onSubmit, onAccept, onError }: Options) {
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
    if (onSubmit == null) return onAccept(text)
    // a second press may come before the button is drawn anew
    if (running.current) return
    running.current = true
    setSubmitting(true)
    try {
      const result = await onSubmit(text)
      if (typeof result === 'string') setError(latest.current === text ? result : undefined)
      else if (result) onAccept(text)
    } catch (reason) {
      onError(reason)
    }
    running.current = false
    setSubmitting(false)
  }
  return { text, error, submitting, handleChange, handleSubmit }
}
