import { useState } from 'react'

export type RowFilter<Row> = (text: string, row: Row, index: number) => boolean

interface Result<Row> {
  readonly text: string
  readonly rows: readonly Row[]
}

const resultLimit = 9

/** Filters rows by a text and remembers the latest results. */
export function useFilter<Row>(rows: readonly Row[], filter: RowFilter<Row> = () => true): [readonly Row[], (text: string) => void] {
  const [shown, setShown] = useState(rows)
  const [results, setResults] = useState<readonly Result<Row>[]>([{ text: '', rows }])

  function setText(text: string): void {
    const known = results.find((result) => result.text === text)
    const found = known ?? { text, rows: rows.filter((row, index) => filter(text, row, index)) }
    setShown(found.rows)
    if (known == null) setResults([found, ...results].slice(0, resultLimit))
  }
  return [shown, setText]
}
