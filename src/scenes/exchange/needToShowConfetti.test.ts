/*
 * Runs needToShowConfetti on a store kept in memory and checks which swaps it celebrates.
 */
import { needToShowConfetti } from './needToShowConfetti'

// The file starts as text that cannot be parsed, which must count as no history. Swaps 13 to 44
// form four windows of eight.
test('celebrates some of the first swaps, then one in each eight, for every user alone', async () => {
  const texts: { [name: string]: string } = { 'confetti_shown.json': 'no JSON' }
  const store = { getText: async (name: string) => texts[name], setText: async (name: string, text: string) => void (texts[name] = text) }
  jest.spyOn(console, 'log').mockReturnValue()
  const shown: boolean[] = []
  for (let i = 0; i < 44; i++) shown.push(await needToShowConfetti('ann', store))
  expect(shown.flatMap((isShown, i) => (isShown && i < 12 ? [i + 1] : []))).toEqual([1, 2, 6, 12])
  for (let start = 12; start < 44; start += 8) expect(shown.slice(start, start + 8).filter(Boolean)).toHaveLength(1)
  expect(await needToShowConfetti('bob', store)).toBe(true)
})
