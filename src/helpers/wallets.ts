import { convertNativeToExchange, zeroString } from './amounts'
import { sub } from './arithmetic'
import { STAKING_BALANCES } from './constants'
import { formatFiat } from './fiat'
import { rememberByText } from './rememberByText'
import { getSpecialCurrencyInfo } from './specialCurrencyInfo'
import type { ZelkDenomination } from '../../core-shim/types/currencyInfo'
import type { ZelkReceiveAddress } from '../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { strings } from '../locales/strings'
import { convertCurrencyFromExchangeRates } from '../state/selectors/rates'
import type { GuiExchangeRates } from '../state/types/wallets'

/** For whoever asks for an address before there is one. */
export const STILL_LOADING = 'Wallet still loading. Please wait and try again.'

export const getWalletName = (wallet: ZelkCurrencyWallet): string => wallet.name ?? strings.string_no_name

/** Ends a question with the wallet's name. In some languages that has a line of its own. */
export const askAboutWallet = (question: string, wallet: ZelkCurrencyWallet): string => `${question} ${getWalletName(wallet)}?`.replace('\n ', '\n')

const fiatOf = rememberByText((code) => ({ fiatCurrencyCode: code.replace('iso:', ''), isoFiatCurrencyCode: code }))
export const getWalletFiat = (wallet: ZelkCurrencyWallet) => fiatOf(wallet.fiatCurrencyCode)

/** What can be spent: the balance without what is locked by staking. */
export function getAvailableBalance(wallet: ZelkCurrencyWallet): string {
  const { currencyCode, pluginId } = wallet.currencyInfo
  const balance = wallet.balances[currencyCode] ?? '0'
  const locked = getSpecialCurrencyInfo(pluginId).isStakingSupported ? wallet.balances[currencyCode + STAKING_BALANCES.locked] : undefined
  return locked == null ? balance : sub(balance, locked)
}

/** What a wallet's balance in one currency is worth in the wallet's own fiat. */
export function calculateFiatBalance(wallet: ZelkCurrencyWallet, exchangeDenomination: ZelkDenomination, exchangeRates: GuiExchangeRates): string {
  const { name, multiplier } = exchangeDenomination
  const balance = wallet.balances[name]
  if (zeroString(balance)) return '0'
  return formatFiat(convertCurrencyFromExchangeRates(exchangeRates, name, wallet.fiatCurrencyCode, convertNativeToExchange(multiplier)(balance)))
}

/** Asks all wallets at once; one failure fails them all. */
export async function getReceiveAddresses(wallets: { [walletId: string]: ZelkCurrencyWallet }): Promise<{ [walletId: string]: ZelkReceiveAddress }> {
  const answers = Object.entries(wallets).map(async ([id, wallet]) => [id, await wallet.getReceiveAddress()] as const)
  return Object.fromEntries(await Promise.all(answers))
}
