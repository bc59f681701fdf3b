/*
 * Builds the object through which an app signs up, logs in and manages the logins saved on the
 * device. Each way in first gets a login from `logins` and hands it to `open`, which makes the
 * account and keeps it in `accounts` until its `loggedIn` changes. Changes to the context's own
 * fields go through `live.change`, which is how watchers hear of them. `requests` and `accounts`
 * hold what `close` has to end.
 */
import { filterLogs, makeLog } from '../../core-shim/logs'
import type { ZelkAccountOptions, ZelkContext } from '../../core-shim/types/context'
import type { ZelkLoginMessages, ZelkPendingLogin } from '../../core-shim/types/loginRequests'
import type { ZelkContextOptions, ZelkLogBackend } from '../../core-shim/types/root'
import { accountIdOf, localOwner } from '../account/accountFiles'
import type { LoginFacts } from '../account/AccountSetup'
import { makeAccount } from '../account/makeAccount'
import type { CoreWorld } from '../CoreWorld'
import { currencyPlugins } from '../currencies/plugins'
import type { LobbyApproval } from '../logins/lobbyKeys'
import type { Login } from '../logins/Login'
import { userOf } from '../logins/Login'
import { makeLogins } from '../logins/makeLogins'
import { showVoucher } from '../logins/protection'
import { openSavedLogins } from '../logins/savedLogins'
import { makeWatchable } from '../watchable'
import { checkPasswordRules } from './checkPasswordRules'
import { makePauseSwitch } from './makePauseSwitch'
import { requestLogin } from './requestLogin'

/** One run of the core for one app. `close` ends it, with all its accounts. */
export async function makeContext(world: CoreWorld, backend: ZelkLogBackend, options: Partial<ZelkContextOptions>) {
  const { io, server } = world
  const { appId = '', deviceDescription = '', logSettings = { defaultLogLevel: 'warn', sources: {} } } = options
  // Any setting but `false` turns a plug-in on, even an empty object: { a: true, b: {}, c: false }
  // gives ['a', 'b'].
  const pluginIds = Object.entries(options.plugins ?? {}).flatMap(([pluginId, setting]) => (setting === false ? [] : [pluginId]))
  // An id without an entry in the table adds no currency here, but stays in `pluginIds` and so
  // still reaches the accounts as a swap plug-in id.
  const plugins = pluginIds.flatMap((pluginId) => currencyPlugins[pluginId] ?? [])
  // The filter gets a function, not the settings themselves, because `context` is created further
  // down and `changeLogSettings` can replace them later.
  const log = makeLog(
    filterLogs(backend, () => context.logSettings),
    'zelk-core',
  )

  const live = makeWatchable((error) => log.crash(error, {}))
  function onError(error: Error) {
    log.error(`${error.name}: ${error.message}`)
    live.emit('error', error)
  }

  // The callback uses `context` and `listUsers`, which are assigned below, so it must not run
  // before both exist.
  const saved = await openSavedLogins(io, () => void live.change(context, { localUsers: listUsers() }))
  const listUsers = (): ZelkContext['localUsers'] =>
    saved.list().map(({ username, lastLogin }) => ({ username, keyLoginEnabled: true, lastLogin: new Date(lastLogin) }))
  const logins = makeLogins({ io, server, saved, deviceDescription, onError })

  const accounts = new Set<{ logout(): Promise<void> }>()
  // `otpKey` wins and `otp` fills in when it is undefined: { otp: 'A', otpKey: 'B' } gives 'B', {
  // otp: 'A' } gives 'A'. An empty string counts as a given code.
  const codeIn = ({ otp, otpKey = otp }: ZelkAccountOptions = {}) => otpKey
  async function open(login: Login, { pauseWallets = false }: ZelkAccountOptions = {}, facts?: Partial<LoginFacts>) {
    // A function, so that an account sees the present state and not the one from when it was
    // opened.
    const isPaused = () => context.paused
    const account = await makeAccount(
      { world, logins, plugins, swapPluginIds: pluginIds, deviceDescription, log, isPaused, onError },
      { login, pauseWallets, ...facts },
    )
    accounts.add(account)
    log(`Account ${account.id} has logged in`)
    // An account that logs out by itself leaves the set, so `close` has just the open ones to log
    // out.
    account.watch('loggedIn', () => void accounts.delete(account))
    return account
  }

  const requests = new Set<ZelkPendingLogin>()
  const context: ZelkContext = {
    appId,
    paused: false,
    localUsers: listUsers(),
    logSettings,
    watch: live.watch,
    on: live.on,
    changePaused: makePauseSwitch((paused) => void live.change(context, { paused })),
    changeLogSettings: async (settings: ZelkContext['logSettings']) => void live.change(context, { logSettings: settings }),

    usernameAvailable: async (username: string) => !(await server.isTaken(userOf(username))),
    checkPasswordRules,
    async createAccount(username: string, password: string, pin: string, accountOptions?: ZelkAccountOptions) {
      const login = await logins.create(username, password, pin)
      // The login exists by now, so a failure to open it is met with one more try on the same
      // login, not with a second sign-up. If that fails too, its error reaches the caller.
      const openNew = () => open(login, accountOptions, { newAccount: true })
      return await openNew().catch(openNew) // whoever gave up now would find their name taken
    },
    loginWithPassword: async (username: string, password: string, accountOptions?: ZelkAccountOptions) =>
      await open(await logins.enterWithPassword(username, password, codeIn(accountOptions)), accountOptions, { passwordLogin: true }),
    loginWithPIN: async (username: string, pin: string, accountOptions?: ZelkAccountOptions) =>
      await open(await logins.enterWithPin(username, pin, codeIn(accountOptions)), accountOptions),
    loginWithKey: async (username: string, loginKey: string, accountOptions?: ZelkAccountOptions) =>
      await open(await logins.enterWithKey(username, loginKey, codeIn(accountOptions)), accountOptions),
    loginWithRecovery2: async (recoveryKey: string, username: string, answers: string[], accountOptions?: ZelkAccountOptions) =>
      await open(await logins.enterWithRecovery(username, recoveryKey, answers, codeIn(accountOptions)), accountOptions, { recoveryLogin: true }),
    fetchRecovery2Questions: async (recoveryKey: string, username: string) => await logins.fetchQuestions(username, recoveryKey),
    pinLoginEnabled: async (username: string) => (await saved.read(userOf(username)))?.pinCost != null,
    // The login is read before it is removed, because its `loginId` is needed to find the
    // account's own texts afterwards. A name that isn't saved here ends quietly.
    async deleteLocalAccount(username: string) {
      const login = await saved.read(userOf(username))
      if (login == null) return
      await saved.remove(userOf(username))
      await logins.forgetDevice(userOf(username))
      const texts = await io.store.list(`${localOwner(accountIdOf(login.loginId))}/`)
      await Promise.all(texts.map((name) => io.store.remove(name)))
    },
    async fetchLoginMessages(): Promise<{ [username: string]: ZelkLoginMessages }> {
      const users = saved.list()
      const messages = await server.fetchMessages(users.map(({ username, loginId }) => ({ user: userOf(username), loginId })))
      // Messages are matched to users by position, so both lists must keep the same order. A user
      // without a message is left out of the result.
      const known = users.flatMap(({ username, loginId }, index): Array<[string, ZelkLoginMessages]> => {
        const message = messages[index]
        if (message == null) return []
        const { resetDate, vouchers = [] } = message.twoFactor ?? {}
        return [[username, { loginId, otpResetPending: resetDate != null, pendingVouchers: vouchers.map(showVoucher), recovery2Corrupt: false }]]
      })
      return Object.fromEntries(known)
    },
    async requestZelkLogin({ displayName, displayImageUrl, ...accountOptions }: Parameters<ZelkContext['requestZelkLogin']>[0]) {
      // The code comes from the approval, not from the caller's options, which only go on to
      // `open`.
      const enter = async ({ username, loginKey, otpKey }: LobbyApproval) => await open(await logins.enterWithKey(username, loginKey, otpKey), accountOptions)
      const pending = await requestLogin({ world, request: { appId, displayName, displayImageUrl }, enter, onError })
      requests.add(pending)
      return pending
    },
    // True means that another login attempt is worthwhile, not that it will succeed. A denied
    // voucher with a date gives true, since the next refusal tells the new state; denied without
    // any date gives false.
    async hasReadyVoucher({ resetDate, voucherActivates, voucherAuth, voucherId }: Parameters<ZelkContext['hasReadyVoucher']>[0]) {
      if (voucherAuth == null || voucherId == null) return false
      const state = await server.fetchVoucher(voucherId, voucherAuth)
      // Who still waits for a date that lets nobody in learns of it by trying again.
      if (state === 'resetting') return voucherActivates != null
      return state === 'open' || (state === 'denied' && (voucherActivates ?? resetDate) != null)
    },
    requestOtpReset: async (username: string, resetToken: string) => new Date(await server.requestReset(userOf(username), resetToken)),
  }

  // Requests are cancelled before the accounts log out, so one that is just opening its account
  // logs it out itself. A failed cancel is swallowed, or it would keep the accounts from being
  // logged out.
  async function close() {
    saved.close()
    await Promise.all([...requests].map((request) => request.cancelRequest().catch(() => {})))
    await Promise.all([...accounts].map((account) => account.logout()))
    live.emit('close')
    live.close()
  }
  return { context, close }
}
