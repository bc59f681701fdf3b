import { orderedStore } from './orderedStore'
import { memoryStore } from '../testing/memoryStore'

test('writes to one name keep their order, and reads see them', async () => {
  const delays = [20, 0]
  const slow = memoryStore(new Map(), () => new Promise((resolve) => setTimeout(resolve, delays.shift())))
  const store = orderedStore(slow)
  const writes = [store.write('a', 'first'), store.write('a', 'second')]
  expect(await store.read('a')).toBe('second')
  await Promise.all(writes)
})

test('reads of one turn go together, but fail alone', async () => {
  const store = memoryStore(new Map([['good', 'text']]))
  const readMany = jest.fn(store.readMany)
  const ordered = orderedStore({ ...store, readMany })
  expect(await Promise.all([ordered.read('good'), ordered.readMany(['none', 'good'])])).toEqual(['text', [null, 'text']])
  expect(readMany.mock.calls).toEqual([[['good', 'none']]])

  readMany.mockRejectedValue(new Error('broken'))
  const read = async (name: string) => (name === 'bad' ? await Promise.reject(new Error('bad')) : await store.read(name))
  const half = orderedStore({ ...store, read, readMany })
  expect(await Promise.allSettled([half.read('good'), half.read('bad')])).toMatchObject([{ value: 'text' }, { reason: { message: 'bad' } }])
})
