import { mul } from './arithmetic'
import type { GuiExchangeRates } from '../state/types/wallets'

/** Without a rate everything is worth "0". */
export const convertCurrencyFromExchangeRates = (rates: GuiExchangeRates, fromCode: string, toCode: string, amount: string): string =>
  mul(amount, rates[`${fromCode}_${toCode}`] ?? '0')
