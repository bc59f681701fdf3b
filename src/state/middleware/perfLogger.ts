/*
 * Writes the type, start and end in milliseconds of plain actions to a CSV file, whose header is
 * written when the module loads.
 */
import type { Middleware } from 'redux'

import { documents } from '../../../platform/documents'

const file = 'perfLogger.csv'

const ready = documents.write(file, 'action type,start,end\n').then(
  () => console.log(`PERF: PerfLogger initialized @ ${documents.path}/${file}`),
  (error) => console.log(error.message),
)

/** Times how long each plain action takes. */
export const perfLogger: Middleware = () => (next) => (action) => {
  const start = Date.now()
  const result = next(action)
  const line = `${(action as { type: string }).type},${start},${Date.now()}\n`
  // Waits for the header's write, so no line can precede it; a failed append is swallowed and
  // doesn't disturb the action.
  ready.then(() => documents.append(file, line)).catch(() => {})
  return result
}
