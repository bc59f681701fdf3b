import { mul } from '../../helpers/arithmetic'
import type { RootState } from '../rootReducer'

/** "0" where there is none. Fiat codes come with their "iso:". */
export const getExchangeRate = (state: RootState, fromCode: string, toCode: string): string => state.exchangeRates[`${fromCode}_${toCode}`] ?? '0'

export const convertCurrency = (state: RootState, fromCode: string, toCode: string, amount = '1'): string =>
  mul(amount, getExchangeRate(state, fromCode, toCode))
