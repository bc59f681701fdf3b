import { strings } from '../locales/strings'

/** What the app does differently for a currency; what is missing counts as false. */
export interface SpecialCurrencyInfo {
  initWalletName: string
  chainCode: string
  displayBuyCrypto?: boolean
  isImportKeySupported?: { privateKeyLabel: string; privateKeyInstructions: string }
  isPrivateKeySweepable?: boolean
  isBitPayProtocolSupported?: boolean
  dummyPublicAddress?: string // the recipient when the largest amount is estimated
  isSplittingDisabled?: boolean
  isRbfSupported?: boolean
  isCustomTokensSupported?: boolean
  uniqueIdentifierInfo?: { addButtonText: string; identifierName: string; keyboardType: 'default' | 'numeric' }
  minimumPopupModals?: { minimumNativeBalance: string; modalMessage: string; alertMessage: string }
  noMaxSpend?: boolean
  isAccountActivationRequired?: boolean
  needsAccountNameSetup?: boolean
  skipAccountNameValidation?: boolean
  noChangeMiningFee?: boolean
  keysOnlyMode?: boolean
  isUriEncodedStructure?: boolean
  isStakingSupported?: boolean
  stakeActions?: { add: 'stakeFioTokens'; remove: 'unStakeFioTokens' }
  stakeMaxApy?: number // percent
}

const keyOrSeed = {
  privateKeyLabel: strings.create_wallet_import_input_key_or_seed_prompt,
  privateKeyInstructions: strings.create_wallet_import_input_key_or_seed_instructions,
}
const key = {
  privateKeyLabel: strings.create_wallet_import_input_key_prompt,
  privateKeyInstructions: strings.create_wallet_import_key_instructions,
}
const activeKey = {
  privateKeyLabel: strings.create_wallet_import_active_key_input_prompt,
  privateKeyInstructions: strings.create_wallet_import_active_key_instructions,
}
const seed = {
  privateKeyLabel: strings.create_wallet_import_input_prompt,
  privateKeyInstructions: strings.create_wallet_import_instructions,
}

const memo = {
  addButtonText: strings.unique_identifier_dropdown_option_memo,
  identifierName: strings.unique_identifier_memo,
  keyboardType: 'default',
} as const
const memoId = {
  addButtonText: strings.unique_identifier_dropdown_option_memo_id,
  identifierName: strings.unique_identifier_memo_id,
  keyboardType: 'default',
} as const
const destinationTag = {
  addButtonText: strings.unique_identifier_dropdown_option_destination_tag,
  identifierName: strings.unique_identifier_destination_tag,
  keyboardType: 'numeric',
} as const

const accountAddress = '0xbd0c7bbbfd3d4de859b7269183da389ce9a572cc'
const accountName = 'zelkmaxspend'

export const SPECIAL_CURRENCY_INFO: { [pluginId: string]: SpecialCurrencyInfo } = {
  bitcoin: {
    initWalletName: strings.string_first_bitcoin_wallet_name,
    chainCode: 'BTC',
    displayBuyCrypto: true,
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  bitcointestnet: {
    initWalletName: strings.string_first_bitcoin_testnet_wallet_name,
    chainCode: 'TESTBTC',
    displayBuyCrypto: true,
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  bitcoincash: {
    initWalletName: strings.string_first_bitcoincash_wallet_name,
    chainCode: 'BCH',
    displayBuyCrypto: true,
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  bitcoinsv: {
    initWalletName: strings.string_first_bitcoin_sv_wallet_name,
    chainCode: 'BSV',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  digibyte: {
    initWalletName: strings.string_first_digibyte_wallet_name,
    chainCode: 'DGB',
    displayBuyCrypto: true,
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  litecoin: {
    initWalletName: strings.string_first_litecoin_wallet_name,
    chainCode: 'LTC',
    displayBuyCrypto: true,
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  rsk: {
    initWalletName: strings.string_first_rsk_wallet_name,
    chainCode: 'RBTC',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: '0x136e7dc21f1385597f0be5a51ac8ab3fc86a6b5e',
    isSplittingDisabled: true,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
  stellar: {
    initWalletName: strings.string_first_stellar_wallet_name,
    chainCode: 'XLM',
    isImportKeySupported: key,
    uniqueIdentifierInfo: memoId,
    dummyPublicAddress: 'GALUG4ZR2N47IYF55R76SCP6EDXVDBUILFY57JCRV6LMMXDRYY6URYQR',
    minimumPopupModals: {
      minimumNativeBalance: '10000000',
      modalMessage: strings.request_xlm_minimum_notification_body,
      alertMessage: strings.request_xlm_minimum_notification_alert_body,
    },
  },
  ripple: {
    initWalletName: strings.string_first_ripple_wallet_name,
    chainCode: 'XRP',
    isImportKeySupported: key,
    uniqueIdentifierInfo: destinationTag,
    dummyPublicAddress: 'r3V5qcDbG8c9vK7qghNRUDGkv6Xw1UPCVp',
    minimumPopupModals: {
      minimumNativeBalance: '10000000',
      modalMessage: strings.request_xrp_minimum_notification_body,
      alertMessage: strings.request_xrp_minimum_notification_alert_body,
    },
  },
  monero: {
    initWalletName: strings.string_first_monero_wallet_name,
    chainCode: 'XMR',
    dummyPublicAddress: '4BGBvfCDGrW3rG2mPhsawDTDdwXQ7Amq7N1ToksFyFw96AC5MmMXU2dNo9rhAwbZbUM9CwwnkKT74Ntaz3vA6vCZCMDEFsQ',
    noMaxSpend: true,
  },
  eos: {
    initWalletName: strings.string_first_eos_wallet_name,
    chainCode: 'EOS',
    isImportKeySupported: activeKey,
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: accountName,
    isCustomTokensSupported: true,
    isAccountActivationRequired: true,
    needsAccountNameSetup: true,
    noChangeMiningFee: true,
  },
  telos: {
    initWalletName: strings.string_first_telos_wallet_name,
    chainCode: 'TLOS',
    isImportKeySupported: activeKey,
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: accountName,
    isCustomTokensSupported: true,
    isAccountActivationRequired: true,
    needsAccountNameSetup: true,
    noChangeMiningFee: true,
  },
  wax: {
    initWalletName: strings.string_first_wax_wallet_name,
    chainCode: 'WAX',
    isImportKeySupported: activeKey,
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: accountName,
    isCustomTokensSupported: true,
    noChangeMiningFee: true,
    keysOnlyMode: true,
  },
  ethereum: {
    initWalletName: strings.string_first_ethereum_wallet_name,
    chainCode: 'ETH',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: accountAddress,
    displayBuyCrypto: true,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
  ethereumclassic: {
    initWalletName: strings.string_first_ethereum_classic_wallet_name,
    chainCode: 'ETC',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: accountAddress,
    isSplittingDisabled: true,
    isRbfSupported: true,
  },
  tezos: {
    initWalletName: strings.string_first_tezos_wallet_name,
    chainCode: 'XTZ',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: 'tz1ey7CXRgHN6jDD7mmqmEfMHduhBRwUGiH5',
    noChangeMiningFee: true,
    isUriEncodedStructure: true,
  },
  binance: {
    initWalletName: strings.string_first_bnb_wallet_name,
    chainCode: 'BNB',
    isImportKeySupported: keyOrSeed,
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: 'bnb1w2wxjlg9kjdujaz844fylz0l7ljr8e68e4l2hy',
  },
  binancesmartchain: {
    initWalletName: strings.string_first_binance_smart_chain_wallet_name,
    chainCode: 'BNB',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: accountAddress,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
  solana: {
    initWalletName: strings.string_first_solana_wallet_name,
    chainCode: 'SOL',
    isImportKeySupported: seed,
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: '2vJTREqV3jQkfhzge86N1pRtUUvEYTovCynWrRUaqKJN',
    noChangeMiningFee: true,
  },
  celo: {
    initWalletName: strings.string_first_celo_wallet_name,
    chainCode: 'CELO',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: accountAddress,
    isSplittingDisabled: true,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
  fio: {
    initWalletName: strings.string_first_fio_wallet_name,
    chainCode: 'FIO',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: 'FIO8KTPDxDasGTvejqjcSHmi8SgQfNcKwWJXRTwHet13FZ1LBG9cq',
    noChangeMiningFee: true,
    isStakingSupported: true,
    stakeActions: { add: 'stakeFioTokens', remove: 'unStakeFioTokens' },
    stakeMaxApy: 450,
  },
  dash: {
    initWalletName: strings.string_first_dash_wallet_name,
    chainCode: 'DASH',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  ravencoin: {
    initWalletName: strings.string_first_ravencoin_wallet_name,
    chainCode: 'RVN',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  dogecoin: {
    initWalletName: strings.string_first_doge_wallet_name,
    chainCode: 'DOGE',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  zcoin: {
    initWalletName: strings.string_first_zcoin_wallet_name,
    chainCode: 'FIRO',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  smartcash: {
    initWalletName: strings.string_first_smartcash_wallet_name,
    chainCode: 'SMART',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  vertcoin: {
    initWalletName: strings.string_first_vertcoin_wallet_name,
    chainCode: 'VTC',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  bitcoingold: {
    initWalletName: strings.string_first_bitcoin_gold_wallet_name,
    chainCode: 'BTG',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
    isSplittingDisabled: true,
  },
  feathercoin: {
    initWalletName: strings.string_first_feather_coin_wallet_name,
    chainCode: 'FTC',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  groestlcoin: {
    initWalletName: strings.string_first_groestlcoin_wallet_name,
    chainCode: 'GRS',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  qtum: {
    initWalletName: strings.string_first_qtum_wallet_name,
    chainCode: 'QTUM',
    isPrivateKeySweepable: true,
    isBitPayProtocolSupported: true,
  },
  eboost: {
    initWalletName: strings.string_first_eboost_wallet_name,
    chainCode: 'EBST',
    isPrivateKeySweepable: true,
  },
  ufo: {
    initWalletName: strings.string_first_ufo_wallet_name,
    chainCode: 'ufo',
    isPrivateKeySweepable: true,
  },
  fantom: {
    initWalletName: strings.string_first_fantom_wallet_name,
    chainCode: 'FTM',
    isImportKeySupported: seed,
    dummyPublicAddress: accountAddress,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
  hedera: {
    initWalletName: strings.string_first_hedera_wallet_name,
    chainCode: 'HBAR',
    isImportKeySupported: keyOrSeed,
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: '0.0.98',
    noMaxSpend: true,
    isAccountActivationRequired: true,
    noChangeMiningFee: true,
    skipAccountNameValidation: true,
  },
  zcash: {
    initWalletName: strings.string_first_zcash_wallet_name,
    chainCode: 'ZEC',
    uniqueIdentifierInfo: memo,
    dummyPublicAddress: 'zs1vmwkwhfcwwlt84652f5s2sd5hywafm4p807adh7s3x83cux0dhxvg79a7etm94kf4cz4zl6m67y',
    noChangeMiningFee: true,
  },
  polygon: {
    initWalletName: strings.string_first_polygon_wallet_name,
    chainCode: 'MATIC',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: accountAddress,
    displayBuyCrypto: true,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
  avalanche: {
    initWalletName: strings.string_first_avalanche_wallet_name,
    chainCode: 'AVAX',
    isImportKeySupported: keyOrSeed,
    dummyPublicAddress: accountAddress,
    isRbfSupported: true,
    isCustomTokensSupported: true,
  },
}

const ordinaryCurrency: SpecialCurrencyInfo = { initWalletName: '', chainCode: '', displayBuyCrypto: false }

/** The plug-in of a wallet type: "wallet:bitcoin-bip49" is a "bitcoin" wallet. */
export const getPluginId = (walletTypeOrPluginId: string): string => walletTypeOrPluginId.replace('wallet:', '').split('-')[0]

export const getSpecialCurrencyInfo = (walletTypeOrPluginId = ''): SpecialCurrencyInfo =>
  SPECIAL_CURRENCY_INFO[getPluginId(walletTypeOrPluginId)] ?? ordinaryCurrency
