import { act, renderHook } from '@testing-library/react-native'

import { useFilter } from './useFilter'

test('a filter remembers its nine latest texts', () => {
  const filter = jest.fn((text: string, row: string) => row.startsWith(text))
  const { result } = renderHook(() => useFilter(['a1', 'b1'], filter))
  const enter = (text: string) => act(() => result.current[1](text))

  for (const text of ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h']) enter(text)
  filter.mockClear()
  enter('')
  enter('a')
  expect(result.current[0]).toEqual(['a1'])
  expect(filter).not.toHaveBeenCalled()

  // one too many, and what was found first is forgotten, even if it was used again
  enter('i')
  filter.mockClear()
  enter('')
  expect(result.current[0]).toEqual(['a1', 'b1'])
  expect(filter).toHaveBeenCalledTimes(2)
})
