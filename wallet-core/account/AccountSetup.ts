import type { Log } from '../../core-shim/logs'
import type { CoreWorld } from '../CoreWorld'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import type { Login } from '../logins/Login'
import type { Logins } from '../logins/makeLogins'

/** What a context gives to the accounts that it opens. */
export interface AccountSetup {
  world: CoreWorld
  logins: Logins
  plugins: CurrencyPlugin[] // those that the app loads, in its order
  swapPluginIds: string[]
  deviceDescription: string
  log: Log
  isPaused(): boolean
  onError(error: Error): void
}

export interface LoginFacts {
  login: Login
  pauseWallets: boolean
  newAccount?: boolean
  passwordLogin?: boolean
  recoveryLogin?: boolean
}
