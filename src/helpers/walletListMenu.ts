import { SPECIAL_CURRENCY_INFO } from './specialCurrencyInfo'
import { strings } from '../locales/strings'

export interface WalletListMenuRow {
  label: string
  value: 'rename' | 'resync' | 'exportWalletTransactions' | 'getSeed' | 'manageTokens' | 'viewXPub' | 'getRawKeys' | 'delete'
  currencyCodes?: string[] // every wallet has a row without them
}

const tokenChains = Object.values(SPECIAL_CURRENCY_INFO).filter((info) => info.isCustomTokensSupported)
const publicKeyCodes = 'BCH BSV BTC BTG DASH DGB DOGE EBST EOS FIRO FTC GRS LTC QTUM RVN SMART TESTBTC TLOS UFO VTC WAX XMR ZEC'

/** What a menu can offer for any wallet; one that is still loading can only be deleted "raw". */
export type WalletMenuValue = WalletListMenuRow['value'] | 'rawDelete'
/** With the kinds of wallet that this one can be split into. */
export type WalletMenuChoice = WalletMenuValue | `split ${string}`

/** What a wallet's menu offers. */
export const WALLET_LIST_MENU: WalletListMenuRow[] = [
  { label: strings.string_rename, value: 'rename' },
  { label: strings.string_resync, value: 'resync' },
  { label: strings.fragment_wallets_export_transactions, value: 'exportWalletTransactions' },
  { label: strings.string_master_private_key, value: 'getSeed' },
  { label: strings.string_add_edit_tokens, value: 'manageTokens', currencyCodes: [...new Set(tokenChains.map((info) => info.chainCode))] },
  { label: strings.fragment_wallets_view_xpub, value: 'viewXPub', currencyCodes: publicKeyCodes.split(' ') },
  { label: strings.string_get_raw_keys, value: 'getRawKeys' },
  { label: strings.string_archive_wallet, value: 'delete' },
]
