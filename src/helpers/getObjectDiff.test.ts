import { getObjectDiff } from './getObjectDiff'

test('names what changed', () => {
  expect(getObjectDiff({ a: 1 }, { a: 1, b: 2 })).toBe('b')
  expect(getObjectDiff({ a: 1, b: 2 }, { a: 1 })).toBe('b')
  expect(getObjectDiff({ a: { c: {} } }, { a: { c: {} } })).toBe('a')
  expect(getObjectDiff({ a: { c: {} } }, { a: { c: {} } }, new Set(['a']))).toBe('a')
  expect(getObjectDiff({ a: { c: {} } }, { a: { c: {} } }, new Set(['a', 'c']))).toBe('')
})
