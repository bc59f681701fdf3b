import { useEffect } from 'react'
import { View } from 'react-native'

import type { ListCellProps } from './ListCell.types'

const pause = 200
const waiting = new Map<HTMLElement, ReturnType<typeof setTimeout>>()

/**
 * A long list draws its rows wherever one has scrolled away. Screen readers and the Tab key
 * go by the document, so the rows are put in order there as soon as the list rests.
 */
export function ListCell({ index, ref, ...rest }: ListCellProps) {
  useEffect(() => {
    const list = (ref.current as unknown as HTMLElement).parentElement!
    clearTimeout(waiting.get(list))
    waiting.set(list, setTimeout(putInOrder, pause, list))
  }, [index, ref])
  return <View ref={ref} {...rest} />
}

function putInOrder(list: HTMLElement): void {
  waiting.delete(list)
  const cells = [...list.children] as HTMLElement[]
  const focused = document.activeElement
  cells.sort((a, b) => a.offsetTop - b.offsetTop)
  for (const [i, cell] of cells.entries()) if (cell !== list.children[i]) list.insertBefore(cell, list.children[i])
  if (focused !== document.activeElement && focused instanceof HTMLElement) focused.focus({ preventScroll: true })
}
