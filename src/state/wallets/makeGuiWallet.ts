import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkReceiveAddress } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { STAKING_BALANCES } from '../../helpers/constants'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { reuse } from '../reuse'
import type { GuiWallet } from '../types/wallets'

const byMultiplier = (denominations: ZelkDenomination[]) => Object.fromEntries(denominations.map((denomination) => [denomination.multiplier, denomination]))

/** The record of a wallet that the state hasn't met yet. */
export function makeGuiWallet(coreWallet: ZelkCurrencyWallet, receiveAddress: ZelkReceiveAddress): GuiWallet {
  const { balances, blockHeight, currencyInfo, fiatCurrencyCode, id, name, type } = coreWallet
  const { currencyCode, denominations, displayName, metaTokens, pluginId } = currencyInfo
  const currencies = [{ currencyCode, currencyName: displayName, denominations }, ...metaTokens]

  return {
    id,
    type,
    name: name || 'no wallet name',
    primaryNativeBalance: balances[currencyCode] ?? '0',
    nativeBalances: Object.fromEntries(currencies.map((currency) => [currency.currencyCode, balances[currency.currencyCode] ?? '0'])),
    currencyNames: Object.fromEntries(currencies.map((currency) => [currency.currencyCode, currency.currencyName])),
    currencyCode,
    isoFiatCurrencyCode: fiatCurrencyCode,
    fiatCurrencyCode: fiatCurrencyCode.replace('iso:', ''),
    denominations,
    allDenominations: Object.fromEntries(currencies.map((currency) => [currency.currencyCode, byMultiplier(currency.denominations)])),
    metaTokens,
    enabledTokens: [],
    receiveAddress,
    blockHeight,
    ...getCurrencyIcon(pluginId),
  }
}

/** What the core says now, laid over a record; the record itself while the core says nothing new. */
export function refreshGuiWallet(stored: GuiWallet, coreWallet: ZelkCurrencyWallet, receiveAddress: ZelkReceiveAddress): GuiWallet {
  const { balances, currencyInfo } = coreWallet
  const { enabledTokens } = stored
  const wallet = makeGuiWallet(coreWallet, receiveAddress)
  const staking = getSpecialCurrencyInfo(currencyInfo.pluginId).isStakingSupported ? Object.values(STAKING_BALANCES) : []
  const codes = [...enabledTokens, ...staking.map((suffix) => currencyInfo.currencyCode + suffix)]
  const nativeBalances = { ...wallet.nativeBalances, ...Object.fromEntries(codes.map((code) => [code, balances[code] ?? '0'])) }
  return reuse(stored, { ...stored, ...wallet, enabledTokens, nativeBalances })
}
