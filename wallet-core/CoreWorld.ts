import type { CoreIo } from './io'
import type { Network } from './network/Network'
import type { LoginServer } from './server/LoginServer'

/** What all contexts of a device share. */
export interface CoreWorld {
  io: CoreIo
  /** Where the user's devices keep what they have in common. The same as `io` while there is but one device. */
  shared: CoreIo
  network: Network
  server: LoginServer
}
