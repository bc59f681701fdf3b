import type { CurrencyRow } from './CurrencyRow'
import type { KeyOptions, WalletKeys } from './keys/makeKeys'
import type { ZelkCurrencyInfo } from '../../core-shim/types/currencyInfo'

export interface CurrencyPlugin extends Readonly<CurrencyRow> {
  readonly currencyInfo: ZelkCurrencyInfo
  /** The wallet types that can share this one's keys. */
  readonly splitsInto: string[]
  /** Rejects an import text that it can't use. */
  makeKeys(options: KeyOptions): Promise<WalletKeys>
  checkImport(text: string): Promise<void>
}
