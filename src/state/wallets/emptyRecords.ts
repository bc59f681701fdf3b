import type { GuiCurrencyInfo, GuiDenomination, GuiWallet } from '../types/wallets'

export const emptyGuiDenomination: GuiDenomination = { name: '', symbol: '', multiplier: '', precision: 0, currencyCode: '' }

/** Stands for a side that isn't there. */
export const emptyCurrencyInfo: GuiCurrencyInfo = {
  displayCurrencyCode: '',
  exchangeCurrencyCode: '',
  displayDenomination: emptyGuiDenomination,
  exchangeDenomination: emptyGuiDenomination,
}

export const emptyGuiWallet: GuiWallet = {
  id: '',
  type: '',
  name: '',
  primaryNativeBalance: '',
  nativeBalances: {},
  currencyNames: {},
  currencyCode: '',
  isoFiatCurrencyCode: '',
  fiatCurrencyCode: '',
  denominations: [],
  allDenominations: {},
  metaTokens: [],
  enabledTokens: [],
  receiveAddress: { nativeAmount: '', publicAddress: '', legacyAddress: '', metadata: {} },
  addressLoadingProgress: 0,
  blockHeight: null,
  symbolImage: '',
  symbolImageDarkMono: '',
}
