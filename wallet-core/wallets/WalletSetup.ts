import type { ZelkWalletInfo } from '../../core-shim/types/account'
import type { ZelkFileStore } from '../../core-shim/types/stores'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import type { WalletKeys } from '../currencies/keys/makeKeys'
import type { CoreIo } from '../io'
import type { Network } from '../network/Network'
import type { SealedFiles } from '../storage/SealedFiles'

export interface WalletSetup {
  io: CoreIo
  network: Network
  info: ZelkWalletInfo
  plugin: CurrencyPlugin
  files: SealedFiles // the core's own data of this wallet
  fileStore: ZelkFileStore // the app's files of this wallet
  deviceDescription: string
  log(message: string): void
  onError(error: Error): void
  /** The keys of another wallet of the account, by its first address. */
  findKeys?(home: string): Pick<WalletKeys, 'privateKey' | 'publicKey'> | undefined
  /** Only for a wallet that is being created: later these come from its files. */
  created?: { name: string; fiatCurrencyCode: string }
}
