// Writes the table of letters and numbers that names of domains may have. Run by hand, after
// npm install --no-save @unicode/unicode-13.0.0@2.0.7
import { writeFileSync } from 'node:fs'

const isWanted = new Set()
for (const kind of ['Letter', 'Number']) {
  const { default: points } = await import(`@unicode/unicode-13.0.0/General_Category/${kind}/code-points.mjs`)
  for (const point of points) isWanted.add(point)
}
const sorted = [...isWanted].sort((a, b) => a - b)
const ranges = []
for (const point of sorted) {
  const last = ranges.at(-1)
  if (last != null && last[1] === point - 1) last[1] = point
  else ranges.push([point, point])
}
// each range as its distance from the one before and its length, in base 36
let end = 0
const text = ranges.map(([first, last]) => {
  const step = `${(first - end).toString(36)}.${(last - first).toString(36)}`
  end = last
  return step
})
writeFileSync(
  'core-shim/types/letterTable.ts',
  `// By tools/makeLetterTable.mjs: letters and numbers of all scripts, as in Unicode 13.\nexport const letterTable =\n  '${text.join(' ')}'\n`,
)
