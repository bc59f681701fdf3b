import { getExchangeDenomination } from './denominations'
import type { ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import { zeroString } from '../../helpers/amounts'
import { div, gte, sum } from '../../helpers/arithmetic'
import { USD_FIAT } from '../../helpers/constants'
import { roundFiat } from '../../helpers/fiat'
import type { RootState } from '../rootReducer'
import { convertCurrency, findExchangeRate } from './rates'
import type { SendConfirmationState } from '../scenes/sendConfirmation'
import { initialState } from '../scenes/sendConfirmation'
import type { GuiMakeSpendInfo } from '../types/GuiMakeSpendInfo'

const getSlice = (state: RootState): SendConfirmationState => state.ui.scenes.sendConfirmation

export const getTransaction = (state: RootState): ZelkTransaction => getSlice(state).transaction ?? initialState.transaction

export const getGuiMakeSpendInfo = (state: RootState): GuiMakeSpendInfo => getSlice(state).guiMakeSpendInfo

export const getPublicAddress = (state: RootState): string =>
  getGuiMakeSpendInfo(state).publicAddress || getSlice(state).spendInfo?.spendTargets[0]?.publicAddress || ''

/** Whether the core still works on it. */
export const isTransactionAwaited = ({ error, nativeAmount, transaction }: SendConfirmationState): boolean =>
  transaction == null && error == null && !zeroString(nativeAmount)

/** What a plug-in does without sending an amount names itself in an action. */
export const getAmountRequired = (spendInfo: ZelkSpendInfo): boolean => !spendInfo.otherParams?.action?.name

/** The core's spend request, from the edited spend and what changes now. */
export function getSpendInfo(state: RootState, overrides: GuiMakeSpendInfo = {}, currencyCode?: string): ZelkSpendInfo {
  const uniqueIdentifier = overrides.uniqueIdentifier ?? getGuiMakeSpendInfo(state).uniqueIdentifier ?? ''
  const otherParams = { ...getSlice(state).spendInfo?.spendTargets[0]?.otherParams, uniqueIdentifier }
  return build(getSlice(state), overrides, currencyCode, getPublicAddress(state), otherParams)
}

/** The same from a slice that isn't in the state. Here the target's own identifier wins. */
export function getSpendInfoWithoutState(overrides: GuiMakeSpendInfo = {}, slice: SendConfirmationState, currencyCode?: string): ZelkSpendInfo {
  const target = slice.spendInfo?.spendTargets[0]
  const uniqueIdentifier = overrides.uniqueIdentifier || slice.guiMakeSpendInfo.uniqueIdentifier || ''
  return build(slice, overrides, currencyCode, target?.publicAddress ?? '', { uniqueIdentifier, ...target?.otherParams })
}

type TargetParams = ZelkSpendInfo['spendTargets'][number]['otherParams']

function build(
  slice: SendConfirmationState,
  overrides: GuiMakeSpendInfo,
  currencyCode: string | undefined,
  publicAddress: string,
  otherParams: TargetParams,
): ZelkSpendInfo {
  const request = slice.guiMakeSpendInfo
  const { spendTargets: [first, ...others] = [], uniqueIdentifier } = overrides
  // a link names its tag beside the target
  const tagged =
    first && (first.otherParams?.uniqueIdentifier || !uniqueIdentifier ? first : { ...first, otherParams: { ...first.otherParams, uniqueIdentifier } })
  return {
    currencyCode: overrides.currencyCode || currencyCode,
    spendTargets:
      tagged != null
        ? [tagged, ...others]
        : [{ nativeAmount: overrides.nativeAmount ?? slice.nativeAmount, publicAddress: overrides.publicAddress || publicAddress, otherParams }],
    metadata: { ...(request.metadata ?? initialState.guiMakeSpendInfo.metadata), ...overrides.metadata },
    networkFeeOption: overrides.networkFeeOption || request.networkFeeOption || 'standard',
    customNetworkFee: { ...request.customNetworkFee, ...overrides.customNetworkFee },
    otherParams: overrides.otherParams ?? request.otherParams ?? {},
  }
}

/** Whether a spend, as its worth shows, reaches the limit from which the account asks for its PIN. */
export function getAuthRequired(state: RootState, spendInfo: ZelkSpendInfo, walletId: string): 'pin' | 'none' {
  const { defaultIsoFiat, spendingLimits } = state.ui.settings
  const { amount: limit, isEnabled, isoFiatCurrencyCode } = spendingLimits.transaction
  if (!isEnabled) return 'none'

  const { currencyCode, spendTargets } = spendInfo
  const amounts = spendTargets.map((target) => target.nativeAmount)
  if (amounts.length > 0 && amounts.every((amount) => amount === '')) return 'none'
  if (!currencyCode || !amounts.some(Boolean)) throw new Error('Invalid Spend Request')
  if (isoFiatCurrencyCode !== defaultIsoFiat) return 'pin' // no rate was at hand to convert the limit
  if (findExchangeRate(state.exchangeRates, USD_FIAT, defaultIsoFiat) === '0') return 'pin' // nothing would ever reach it

  const { pluginId } = state.core.account.currencyWallets[walletId].currencyInfo
  const { multiplier } = getExchangeDenomination(state, pluginId, currencyCode)
  const total = sum(amounts.map((amount) => amount ?? '0'))
  const fiatAmount = convertCurrency(state, currencyCode, defaultIsoFiat, div(total, multiplier, 18))
  return gte(roundFiat(fiatAmount), roundFiat(limit)) ? 'pin' : 'none'
}
