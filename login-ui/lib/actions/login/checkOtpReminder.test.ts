/*
 * Runs the reminder on a test core, with a mocked dialog and a clock that moves only when visit
 * adds days. The one test is a sequence: each visit builds on the times and answers stored before
 * it.
 */
import { checkOtpReminder } from './checkOtpReminder'
import type { ZelkAccount } from '../../../../core-shim/types/account'
import { makeTestCore } from '../../../../wallet-core/testing/makeTestCore'
import { showButtons } from '../../components/themed/showButtons'
import { setCreated } from '../../testing/setCreated'

jest.mock('../../components/themed/showButtons', () => ({ showButtons: jest.fn() }))
const questions = jest.mocked(showButtons<string>)

const day = 24 * 60 * 60 * 1000
const core = makeTestCore()
let account: ZelkAccount
let now = Date.now()
beforeAll(async () => {
  jest.spyOn(Date, 'now').mockImplementation(() => now)
  ;({ account } = await core.signUp())
})
afterAll(core.close)

/** Logs in some days later. Yields what was offered, or nothing. */
async function visit(days: number, answer?: string) {
  now += days * day
  questions.mockReset().mockResolvedValue(answer)
  await checkOtpReminder(account)
  // One string for each dialog, made of its button keys.
  return questions.mock.calls.map(([{ buttons }]) => Object.keys(buttons).join(' '))
}

test('offers two-factor protection a week after the sign-up, then once a week, until it is on or unwanted', async () => {
  await setCreated(account)
  expect(await visit(6)).toEqual([])
  // Day 8, past the first week. Skipping stores this time, so day 14 is quiet and day 16 asks
  // again.
  expect(await visit(2, 'skip')).toEqual(['enable skip'])
  expect(await visit(6)).toEqual([])
  expect(await visit(2)).toEqual(['enable skip dontAsk'])
  expect(await visit(8, 'enable')).toEqual(['enable skip dontAsk', 'ok'])
  expect(questions.mock.calls[1][0].message).toContain(account.otpKey)
  expect(await visit(30)).toEqual([])

  await account.disableOtp()
  // No day needs to pass: enabling on day 24 stored no time, so the last check is still that of
  // day 16.
  expect(await visit(0, 'dontAsk')).toEqual(['enable skip dontAsk'])
  expect(await visit(30)).toEqual([])
})
