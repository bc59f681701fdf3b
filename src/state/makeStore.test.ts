import { makeStore } from './makeStore'
import { showError } from '../components/themed/showError'

jest.mock('../components/themed/showError', () => ({ showError: jest.fn() }))
beforeEach(() => jest.clearAllMocks())

const error = new Error('broken')

test('a rejected thunk is shown, and still rejects for who awaits it', async () => {
  const { dispatch } = makeStore()
  await expect(dispatch(() => Promise.reject(error))).rejects.toBe(error)
  expect(jest.mocked(showError).mock.calls).toEqual([[error]])
})

test('what throws at once is shown and goes no further', () => {
  const { dispatch, getState } = makeStore()
  const before = getState()
  const thunk = () => {
    throw error
  }
  expect(dispatch(thunk)).toBe(thunk)
  expect(jest.mocked(showError).mock.calls).toEqual([[error]])
  expect(getState()).toBe(before)
})

test("a developer's tools see each plain action, and no keys", async () => {
  const send = jest.fn()
  globalThis.__REDUX_DEVTOOLS_EXTENSION__ = { connect: () => ({ send }) }
  const { dispatch } = makeStore()
  await dispatch(async () => dispatch({ type: 'LOGOUT', data: { username: 'alice' } }))
  expect(send.mock.calls).toEqual([[{ type: 'LOGOUT' }, expect.objectContaining({ nextUsername: 'alice' })]])
  expect(send.mock.calls[0][1]).not.toHaveProperty('core')
})
