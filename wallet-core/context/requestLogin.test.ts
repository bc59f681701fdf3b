/*
 * Plays a login request from both sides: one device asks, the owner's account answers, and the
 * states are checked in order. One core and its server serve both tests, so each makes its own
 * requests.
 */
import type { ZelkPendingLogin } from '../../core-shim/types/loginRequests'
import { makeTestCore, testUser } from '../testing/makeTestCore'

const core = makeTestCore()
afterAll(core.close)

/**
 * Collects states up to the first that isn't 'started', which is 'done' or 'error', and resolves
 * with the whole list.
 */
const settled = (pending: ZelkPendingLogin) =>
  new Promise<string[]>((resolve) => {
    const states: string[] = []
    pending.watch('state', (state) => {
      states.push(state)
      if (state !== 'started') resolve(states)
    })
  })

test('a device asks, another one approves, and the account opens', async () => {
  const { account } = await core.signUp()
  const context = await core.addDevice().makeContext()
  const pending = await context.requestZelkLogin({ displayName: 'Zelk', pauseWallets: true })
  const states = settled(pending)
  expect(pending).toMatchObject({ state: 'pending' })
  // An answer that can't be opened must be passed over, not end the request.
  await core.server.answerLobby(pending.id, 'AAAA nonsense') // from whoever saw the code
  await (await account.fetchLobby(pending.id)).loginRequest?.approve()
  expect(await states).toEqual(['started', 'done'])
  expect(pending).toMatchObject({ username: testUser.username, account: { rootLoginId: account.rootLoginId, loggedIn: true } })
  // Cancelling after the end does nothing, so the account stays open.
  await pending.cancelRequest()
  expect(pending.account?.loggedIn).toBe(true)
  await expect(account.fetchLobby(pending.id)).rejects.toThrow('unknown')
})

test('a request ends by itself when the server no longer knows it, and a cancelled one lets nobody in', async () => {
  const context = await core.makeContext()
  const [old, cancelled] = [await context.requestZelkLogin({ displayName: 'Zelk' }), await context.requestZelkLogin({ displayName: 'Zelk' })]
  const states = settled(old)
  // Cancelling tells watchers nothing: the state stays 'pending'.
  await cancelled.cancelRequest()
  await core.server.closeLobby(old.id)
  expect(await states).toEqual(['error'])
  expect([old.error?.message, cancelled.state]).toEqual(['This login request is unknown or too old', 'pending'])
})
