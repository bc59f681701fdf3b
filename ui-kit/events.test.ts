import { makeEvent, makeEvents } from './events'

test('a change of subscribers during an emit counts from the next emit on', () => {
  const [subscribe, emit] = makeEvent<number>()
  const calls: string[] = []
  const unsubscribes = ['a', 'b'].map((name) =>
    subscribe((value) => {
      calls.push(`${name}${value}`)
      if (name === 'a' && value === 1) {
        unsubscribes[1]()
        subscribe((later) => calls.push(`c${later}`))
      }
    }),
  )
  emit(1)
  emit(2)
  expect(calls).toEqual(['a1', 'b1', 'a2', 'c2'])
})

test('a callback subscribed twice is called twice, and each unsubscribe takes one away', () => {
  const [subscribe, emit] = makeEvent()
  const callback = jest.fn()
  const unsubscribe = subscribe(callback)
  subscribe(callback)
  emit()
  expect(callback).toHaveBeenCalledTimes(2)
  unsubscribe()
  unsubscribe()
  emit()
  expect(callback).toHaveBeenCalledTimes(3)
})

test('named events reach their own subscribers', () => {
  const [on, emit] = makeEvents<{ opened: string; closed: void }>()
  const opened = jest.fn()
  on('opened', opened)
  emit('closed', undefined)
  emit('opened', 'door')
  expect(opened.mock.calls).toEqual([['door']])
})
