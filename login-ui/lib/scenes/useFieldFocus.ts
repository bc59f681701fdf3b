import { useState } from 'react'

/** Which of a form's fields has the focus, or is to take it. */
export function useFieldFocus<Field extends string>(first?: Field) {
  const [focused, setFocused] = useState<Field | undefined>(first)
  const watchFocus = (field: Field) => ({
    forceFocus: focused === field,
    onBlur: () => setFocused((current) => (current === field ? undefined : current)),
    onFocus: () => setFocused(field),
  })
  return { setFocused, watchFocus }
}
