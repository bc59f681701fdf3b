import type { ZelkCurrencyInfo, ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkReceiveAddress } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { STAKING_BALANCES } from '../../helpers/constants'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { reuse } from '../reuse'
import type { GuiWallet } from '../types/wallets'

const byMultiplier = (denominations: ZelkDenomination[]) => Object.fromEntries(denominations.map((denomination) => [denomination.multiplier, denomination]))

const known = new WeakMap<ZelkCurrencyInfo, ReturnType<typeof describe>>()

/** What all wallets of a currency have in common. They share it: an account may have a thousand. */
function getDescription(info: ZelkCurrencyInfo) {
  const description = known.get(info) ?? describe(info)
  known.set(info, description)
  return description
}

function describe({ currencyCode, denominations, displayName, metaTokens, pluginId }: ZelkCurrencyInfo) {
  const currencies = [{ currencyCode, currencyName: displayName, denominations }, ...metaTokens]
  return {
    currencyNames: Object.fromEntries(currencies.map((currency) => [currency.currencyCode, currency.currencyName])),
    currencyCode,
    denominations,
    allDenominations: Object.fromEntries(currencies.map((currency) => [currency.currencyCode, byMultiplier(currency.denominations)])),
    metaTokens,
    ...getCurrencyIcon(pluginId),
  }
}

/** The record of a wallet that the state hasn't met yet. */
export function makeGuiWallet(coreWallet: ZelkCurrencyWallet, receiveAddress: ZelkReceiveAddress): GuiWallet {
  const { balances, blockHeight, currencyInfo, fiatCurrencyCode, id, name, type } = coreWallet
  const description = getDescription(currencyInfo)
  return {
    ...description,
    id,
    type,
    name: name || 'no wallet name',
    primaryNativeBalance: balances[currencyInfo.currencyCode] ?? '0',
    nativeBalances: Object.fromEntries(Object.keys(description.currencyNames).map((code) => [code, balances[code] ?? '0'])),
    isoFiatCurrencyCode: fiatCurrencyCode,
    fiatCurrencyCode: fiatCurrencyCode.replace('iso:', ''),
    enabledTokens: [],
    receiveAddress,
    blockHeight,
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
