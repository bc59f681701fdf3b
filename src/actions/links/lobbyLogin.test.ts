import { lobbyLogin, loginWithZelk } from './lobbyLogin'
import type { ZelkContext } from '../../../core-shim/types/context'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn(async () => {}) }))

let open: TestAccount
let other: ZelkContext
const slice = () => open.store.getState().core.zelkLogin
const ask = (displayName: string) => other.requestZelkLogin({ displayName, pauseWallets: true })
const nobody = { lobby: null, error: null, isProcessing: false }

beforeAll(async () => {
  jest.spyOn(console, 'log').mockReturnValue()
  open = await openTestAccount()
  other = await open.core.addDevice().makeContext()
})
afterAll(() => open.core.close())

test('only the asker of the newest link is let in', async () => {
  const [first, second] = [await ask('First'), await ask('Second')]
  const { dispatch } = open.store
  await dispatch(loginWithZelk(first.id))
  expect(slice().lobby?.loginRequest?.displayName).toBe('First')

  // an answer that comes late, after that of the newer link
  const { account } = open
  const { fetchLobby } = account
  let answerFirst = () => {}
  Object.assign(account, {
    fetchLobby: async (id: string) => (id === first.id && (await new Promise<void>((resolve) => (answerFirst = resolve))), fetchLobby(id)),
  })
  const late = dispatch(loginWithZelk(first.id))
  expect(slice()).toEqual(nobody)
  await dispatch(loginWithZelk(second.id))
  answerFirst()
  await late
  expect(slice().lobby?.loginRequest?.displayName).toBe('Second')

  const done = new Promise<void>((resolve) => second.watch('state', (state) => state === 'done' && resolve()))
  await dispatch(lobbyLogin())
  await done
  expect(second.account?.username).toBe(account.username)
  expect([first.state, slice()]).toEqual(['pending', nobody])
  await first.cancelRequest()
})

test('nothing of a lobby outlives a logout', async () => {
  const { dispatch } = open.store
  await dispatch(loginWithZelk('unknown'))
  expect(slice().error).toContain('unknown')
  const late = dispatch(loginWithZelk('unknown'))
  dispatch({ type: 'LOGOUT', data: {} })
  await late
  expect(slice()).toEqual(nobody)
})
