import { letterTable } from './letterTable'

// letters, digits and hyphens, but no two hyphens right behind the first character
const addressPattern = /^[a-z0-9](?:(?!-{2,})[a-z0-9-]*[a-z0-9]+)?$/i
const longestAddress = 64

let ranges: Array<[first: number, last: number]> | undefined
function readTable(): Array<[number, number]> {
  let end = 0
  return letterTable.split(' ').map((step) => {
    const [distance, length] = step.split('.').map((text) => parseInt(text, 36))
    const first = end + distance
    end = first + length
    return [first, end]
  })
}

function isLetterOrNumber(character: string): boolean {
  ranges ??= readTable()
  const point = character.codePointAt(0)!
  let [low, high] = [0, ranges.length - 1]
  while (low <= high) {
    const middle = (low + high) >> 1
    if (point < ranges[middle][0]) high = middle - 1
    else if (point > ranges[middle][1]) low = middle + 1
    else return true
  }
  return false
}

/** The part before the "@". */
export const isFioName = (name: string): boolean => addressPattern.test(name)
/** Letters and numbers of any script. */
export const isFioDomain = (domain: string): boolean => domain !== '' && [...domain].every(isLetterOrNumber)

export function isFioAddress(text: string): boolean {
  const [name, domain, ...rest] = text.split('@')
  return text.length <= longestAddress && rest.length === 0 && domain != null && isFioName(name) && isFioDomain(domain)
}
