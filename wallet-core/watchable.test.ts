/*
 * Checks the order, the comparison and the isolation of callbacks in makeWatchable, and at the end
 * the separate event helpers of the bridge. make builds a thing that shares watch and on with its
 * live side and collects the errors passed to onError.
 */
import { emit, onMethod } from './bridge'
import { makeWatchable } from './watchable'

function make() {
  const errors: Error[] = []
  const live = makeWatchable((error) => errors.push(error))
  const status = { amounts: [{ amount: '1', date: new Date(1) }] }
  return { errors, live, thing: { size: 1, status, list: ['a'], map: { a: 1, b: 2 } as { [key: string]: number }, ...live } }
}

test('everybody hears of all changes in their order, those made by a callback too', () => {
  const { live, thing } = make()
  const heard: unknown[] = []
  thing.watch('size', (size) => {
    if (size === 2) live.change(thing, { size: 3 })
    heard.push(['first', size, thing.size])
  })
  thing.watch('size', (size) => heard.push(['second', size]))
  thing.on('done', (payload) => heard.push(payload))
  live.change(thing, { size: 2 })
  live.emit('done', 'event')
  // The property is already 3 when the first watcher records its 2, yet the second watcher still
  // hears 2 before 3, because the inner change waits in the queue.
  expect(heard).toEqual([['first', 2, 3], ['second', 2], ['first', 3, 3], ['second', 3], 'event'])
})

test('only real changes fire; the order of a map is one', () => {
  const { live, thing } = make()
  const heard = jest.fn()
  for (const name of ['size', 'status', 'list', 'map']) thing.watch(name, heard)
  // Fresh objects with equal contents, dates included, count as no change.
  expect(live.change(thing, { size: 1, status: { amounts: [{ amount: '1', date: new Date(1) }] }, list: ['a'], map: { a: 1, b: 2 } })).toBe(false)
  live.change(thing, { map: { b: 2, a: 1 } })
  expect(heard.mock.calls.map(([value]) => Object.keys(value))).toEqual([['b', 'a']])
})

test('a callback that throws disturbs nobody; who left or closed hears nothing', () => {
  const { errors, live, thing } = make()
  const heard = jest.fn()
  // Removes itself and the next watcher during delivery. The third must still be called, and the
  // second must not, although its turn had not come yet.
  const stop = thing.watch('size', () => {
    stop()
    stopLater()
    throw new Error('broken')
  })
  const stopLater = thing.watch('size', heard)
  thing.watch('size', heard)
  live.change(thing, { size: 2 })
  expect([errors.length, heard.mock.calls]).toEqual([1, [[2]]])
  live.close()
  live.change(thing, { size: 5 })
  live.emit('done')
  // After close the property still changes to 5, but the count of calls stays at 1.
  expect([thing.size, heard.mock.calls.length]).toEqual([5, 1])
})

test('any object can have events', () => {
  const heard = jest.fn()
  // Both objects share one function, so listeners have to be kept per object.
  const [one, other] = [{ on: onMethod }, { on: onMethod }]
  const stop = one.on('news', heard)
  emit(one, 'news', 1)
  emit(other, 'news', 2)
  stop()
  emit(one, 'news', 3)
  expect(heard.mock.calls).toEqual([[1]])
})
