import { EnvConfig } from './EnvConfig'
import { strings } from '../locales/strings'

/**
 * Where currency icons, flags and partner logos lie. The browser build brings them along (public/), below its own address.
 * A phone has no such address: its build names a server that holds public/ in env.json.
 */
export const ZELK_CONTENT_SERVER = (EnvConfig.ZELK_CONTENT_SERVER ?? '').replace(/\/+$/, '')

// in US dollars, whatever the wallet's fiat
export const FEE_COLOR_THRESHOLD = 2
export const FEE_ALERT_THRESHOLD = 5

export const FIAT_PRECISION = 2
export const MAX_TOKEN_CODE_CHARACTERS = 7
export const MAX_ADDRESS_CHARACTERS = 17
export const MAX_CRYPTO_AMOUNT_CHARACTERS = 10
export const USD_FIAT = 'iso:USD'
export const WALLET_LIST_OPTIONS_ICON = '…'

/** What a currency code ends in where a wallet's balances hold the staked and the locked part. */
export const STAKING_BALANCES = { staked: ':STAKED', locked: ':LOCKED' }

/** The swap provider that moves money between the user's own wallets. It has no switch. */
export const OWN_TRANSFER = 'transfer'

export const FIO_WALLET_TYPE = 'wallet:fio'
export const FIO_STR = 'FIO'
export const FIO_ADDRESS_DELIMITER = '@'
export const FIO_DOMAIN_DEFAULT = { name: 'zelk', expiration: new Date().toDateString(), isPublic: true, walletId: '' }

export const ENS_DOMAINS = ['.eth', '.luxe', '.kred', '.xyz', '.art']
export const UNSTOPPABLE_DOMAINS = ['.coin', '.wallet', '.bitcoin', '.x', '.888', '.nft', '.dao', '.blockchain', '.zil', '.crypto']

/** Each is moved to the front of the token list in turn, so the last one comes first. */
export const PREFERRED_TOKENS = ['WINGS', 'HERC', 'REPV2', 'RIF']

/** The plug-ins with a row of their own in the settings. */
export const CURRENCY_SETTINGS_KEYS = [
  'bitcoin',
  'bitcointestnet',
  'bitcoincash',
  'ethereum',
  'ethereumclassic',
  'dash',
  'litecoin',
  'bitcoinsv',
  'zcoin',
  'digibyte',
  'dogecoin',
  'qtum',
  'vertcoin',
  'feathercoin',
  'ravencoin',
  'bitcoingold',
  'smartcash',
  'groestlcoin',
  'eboost',
  'ufo',
]

/** The wallets offered for creation; others follow by name. */
export const WALLET_TYPE_ORDER = [
  'wallet:bitcoin',
  'wallet:bitcoincash',
  'wallet:monero',
  'wallet:ethereum',
  'wallet:zcash',
  'wallet:ethereumclassic',
  'wallet:binance',
  'wallet:solana',
  'wallet:bitcoinsv',
  'wallet:litecoin',
  'wallet:eos',
  'wallet:ripple',
  'wallet:rsk',
  'wallet:stellar',
  'wallet:dash',
  'wallet:tezos',
  'wallet:digibyte',
  'wallet:vertcoin',
  'wallet:ravencoin',
  'wallet:qtum',
  'wallet:feathercoin',
  'wallet:bitcoingold',
  'wallet:smartcash',
  'wallet:groestlcoin',
  'wallet:zcoin',
  'wallet:ufo',
  'wallet:telos',
  'wallet:wax',
  'wallet:fantom',
  'wallet:hedera',
  'wallet:polygon',
  'wallet:avalanche',
  'wallet:binancesmartchain',
]

/** Labels of the fields of a custom network fee. */
export const FEE_STRINGS: { [field: string]: string | undefined } = {
  gasLimit: strings.gasLimit,
  gasPrice: strings.gasPrice,
  satPerByte: strings.satPerByte,
}
/** Up to this height, in points, a modal with a keyboard needs all of the window. */
export const MINIMUM_DEVICE_HEIGHT = 580
