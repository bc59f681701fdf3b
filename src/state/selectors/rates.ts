import { mul } from '../../helpers/arithmetic'
import type { RootState } from '../rootReducer'
import type { GuiExchangeRates } from '../types/wallets'

/** Undefined while it's unknown, "0" where there is none. Fiat codes come with their "iso:"; an hour asks for a past rate. */
export const findExchangeRate = (rates: GuiExchangeRates, fromCode: string, toCode: string, hour?: string): string | undefined =>
  rates[hour == null ? `${fromCode}_${toCode}` : `${fromCode}_${toCode}_${hour}`]

/** False while the first ones load. A currency of its own may stay without one. */
export const hasRates = ({ exchangeRates }: RootState): boolean => Object.values(exchangeRates).some((rate) => Number(rate) > 0)

export const getExchangeRate = (state: RootState, fromCode: string, toCode: string): string => findExchangeRate(state.exchangeRates, fromCode, toCode) ?? '0'

/** Without a rate everything is worth "0". */
export const convertCurrencyFromExchangeRates = (rates: GuiExchangeRates, fromCode: string, toCode: string, amount: string): string =>
  mul(amount, findExchangeRate(rates, fromCode, toCode) ?? '0')

export const convertCurrency = (state: RootState, fromCode: string, toCode: string, amount = '1'): string =>
  convertCurrencyFromExchangeRates(state.exchangeRates, fromCode, toCode, amount)
