import { format } from 'date-fns/format'
import { parse } from 'date-fns/parse'

import type { DateFieldProps } from './DateField.types'

const pattern = 'yyyy-MM-dd'

export const DateField = ({ value, label, color, fontFamily, isDark, onChange }: DateFieldProps) => (
  <input
    aria-label={label}
    style={{
      alignSelf: 'center',
      background: 'none',
      border: 0,
      color,
      colorScheme: isDark ? 'dark' : 'light',
      fontFamily,
      fontSize: 24,
      margin: 32,
    }}
    type="date"
    // a given value would take back each half of a date that is being typed
    defaultValue={format(value, pattern)}
    onChange={({ target }) => {
      const date = parse(target.value, pattern, value)
      if (!Number.isNaN(date.getTime())) onChange(date)
    }}
  />
)
