import { fixSides } from './sides'

test.each([
  [undefined, 5, [5, 5, 5, 5]],
  [3, 5, [3, 3, 3, 3]],
  [0, 5, [0, 0, 0, 0]],
  [[], 5, [5, 5, 5, 5]],
  [[1], 5, [1, 1, 1, 1]],
  [[1, 2], 5, [1, 2, 1, 2]],
  [[1, 2, 3], 5, [1, 2, 3, 2]],
  [[1, 2, 3, 4, 5], 0, [1, 2, 3, 4]],
  [[null, 2], 7, [7, 2, 7, 2]],
])('%j with default %j gives %j', (value, defaultValue, sides) => {
  expect(fixSides(value, defaultValue)).toEqual(sides)
})
