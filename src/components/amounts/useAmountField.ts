import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { Platform } from 'react-native'
import type { TextInputProps, TextInputSelectionChangeEvent } from 'react-native'

import { clipboard } from '../../../platform/clipboard'
import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { readPastedNumber, truncateDecimalsPeriod } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'

interface Options {
  amount: string
  maxDecimals: number
  onEnter: (amount: string) => void
  onError?: (message?: string) => void
}

/** Where a text has changed, and how many characters came in there. A keyboard's arrows may have led the cursor into it. */
function findChange(text: string, before: string): { start: number; added: number } {
  const shorter = Math.min(text.length, before.length)
  let start = 0
  while (start < shorter && text[start] === before[start]) start++
  let end = 0
  while (end < shorter - start && text[text.length - 1 - end] === before[before.length - 1 - end]) end++
  return { start, added: text.length - start - end }
}

/** Makes an amount of what is typed into a field that nobody sees. All systems report its whole text, and only that reliably. */
export function useAmountField({ amount, maxDecimals, onEnter, onError }: Options) {
  // Quick fingers are ahead of the app: for a while the field holds more than the amount, such as digits beyond the last place.
  const last = useRef({ amount: '', text: '' })
  useLayoutEffect(() => {
    if (last.current.amount !== amount) last.current = { amount, text: amount }
  }, [amount])
  useEffect(() => () => void (last.current = { amount: '', text: '' }), [])

  function enter(text: string, fieldText = text): void {
    const next = truncateDecimalsPeriod(text, maxDecimals, last.current.amount === '') // a refused character leaves an empty amount empty
    const isNew = next !== last.current.amount
    last.current = { amount: next, text: fieldText }
    if (isNew) onEnter(next)
  }
  function paste(text: string): void {
    const pasted = readPastedNumber(text)
    onError?.(pasted == null ? strings.invalid_character_error : undefined)
    if (pasted != null) enter(pasted)
  }
  async function pasteClipboard(): Promise<void> {
    const before = last.current
    const text = await clipboard.getText()
    if (last.current === before) paste(text) // or more has been typed by now, or the field is gone
  }
  function handleChangeText(fieldText: string): void {
    const text = readTypedNumber(fieldText)
    const { start, added } = findChange(text, last.current.text)
    if (added > 1) return paste(fieldText.slice(start))
    const point = text.indexOf('.')
    const typed = text.replace(/\D/g, (character, place) => (place === point ? character : ''))
    onError?.(typed === text ? undefined : strings.invalid_character_error)
    enter(typed, text)
  }

  // a browser's keys would take the cursor into the amount, where nobody sees it
  const value = amount === '0' ? '' : amount
  const [selection, setSelection] = useState<TextInputProps['selection']>()
  function keepAtEnd({ nativeEvent }: TextInputSelectionChangeEvent): void {
    const { start, end } = nativeEvent.selection
    if (start !== value.length || end !== value.length) setSelection({ start: value.length, end: value.length })
  }
  const fieldProps: TextInputProps = { value, selection, onChangeText: handleChangeText, onSelectionChange: Platform.OS === 'web' ? keepAtEnd : undefined }
  return { fieldProps, pasteClipboard }
}
