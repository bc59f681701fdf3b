/*
 * Keeps the built-in tokens of the chains as short rows and expands the rows of one chain into the
 * token entries of its currency info. The table is keyed by pluginId, and a key that differs from
 * the plug-in's id leaves that chain without tokens, with no error. Digits belong to a contract on
 * one chain and must not be copied from another: Tether has 6 on ethereum, 18 on binancesmartchain
 * and 4 on eos. Contracts are hex addresses on most chains but account names on eos, telos and
 * wax. Codes repeat between chains, not within one.
 */
import type { ZelkMetaToken } from '../../core-shim/types/currencyInfo'

// code, name, digits, contract
const rows: { [pluginId: string]: Array<[string, string, number, string]> } = {
  ethereum: [
    ['USDT', 'Tether', 6, '0xdAC17F958D2ee523a2206206994597C13D831ec7'],
    ['USDC', 'USD Coin', 6, '0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48'],
    ['DAI', 'Dai Stablecoin', 18, '0x6B175474E89094C44Da98b954EedeAC495271d0F'],
    ['WBTC', 'Wrapped Bitcoin', 8, '0x2260FAC5E5542a773Aa44fBCfeDf7C193bc2C599'],
    ['WETH', 'Wrapped Ether', 18, '0xC02aaA39b223FE8D0A0e5C4F27eAD9083C756Cc2'],
    ['LINK', 'Chainlink', 18, '0x514910771AF9Ca656af840dff83E8264EcF986CA'],
    ['UNI', 'Uniswap', 18, '0x1f9840a85d5aF5bf1D1762F925BDADdC4201F984'],
    ['AAVE', 'Aave', 18, '0x7Fc66500c84A76Ad7e9c93437bFc5Ac33E2DDaE9'],
    ['COMP', 'Compound', 18, '0xc00e94Cb662C3520282E6f5717214004A7f26888'],
    ['MKR', 'Maker', 18, '0x9f8F72aA9304c8B593d555F12eF6589cC3A579A2'],
    ['SNX', 'Synthetix', 18, '0xC011a73ee8576Fb46F5E1c5751cA3B9Fe0af2a6F'],
    ['YFI', 'yearn.finance', 18, '0x0bc529c00C6401aEF6D220BE8C6Ea1667F6Ad93e'],
    ['SUSHI', 'Sushi', 18, '0x6B3595068778DD592e39A122f4f5a5cF09C90fE2'],
    ['CRV', 'Curve', 18, '0xD533a949740bb3306d119CC777fa900bA034cd52'],
    ['BAT', 'Basic Attention Token', 18, '0x0D8775F648430679A709E98d2b0Cb6250d2887EF'],
    ['ZRX', '0x', 18, '0xE41d2489571d322189246DaFA5ebDe1F4699F498'],
    ['REPV2', 'Augur v2', 18, '0x221657776846890989a759BA2973e427DfF5C9bB'],
    ['WINGS', 'Wings', 18, '0x667088b212ce3d06a1b553a7221E1fD19000d9aF'],
    ['HERC', 'Hercules', 18, '0x2e91E3e54C5788e9FdD6A181497FDcEa1De1bcc1'],
    ['SHIB', 'Shiba Inu', 18, '0x95aD61b0a150d79219dCF64E1E6Cc01f0B64C4cE'],
  ],
  avalanche: [
    ['WAVAX', 'Wrapped AVAX', 18, '0xB31f66AA3C1e785363F0875A1B74E27b85FD66c7'],
    ['PNG', 'Pangolin', 18, '0x60781C2586D68229fde47564546784ab3fACA982'],
    ['JOE', 'JoeToken', 18, '0x6e84a6216eA6dACC71eE8E6b0a5B7322EEbC0fDd'],
    ['USDC', 'USD Coin', 6, '0xA7D7079b0FEaD91F3e65f86E8915Cb59c1a4C664'],
    ['USDT', 'Tether', 6, '0xc7198437980c041c805A1EDcbA50c1Ce5db95118'],
  ],
  binancesmartchain: [
    ['CAKE', 'PancakeSwap', 18, '0x0E09FaBB73Bd3Ade0a17ECC321fD13a19e81cE82'],
    ['BUSD', 'BUSD', 18, '0xe9e7CEA3DedcA5984780Bafc599bD69ADd087D56'],
    ['USDT', 'Tether', 18, '0x55d398326f99059fF775485246999027B3197955'],
  ],
  celo: [
    ['CUSD', 'Celo Dollar', 18, '0x765DE816845861e75A25fCA122bb6898B8B1282a'],
    ['CEUR', 'Celo Euro', 18, '0xD8763CBa276a3738E6DE85b4b3bF5FDed6D6cA73'],
  ],
  fantom: [
    ['WFTM', 'Wrapped Fantom', 18, '0x21be370D5312f44cB42ce377BC9b8a0cEF1A4C83'],
    ['BOO', 'SpookySwap', 18, '0x841FAD6EAe12c286d1Fd18d1d525DFfA75C7EFFE'],
    ['USDC', 'USD Coin', 6, '0x04068DA6C83AFCFA0e13ba15A6696662335D5B75'],
    ['DAI', 'Dai Stablecoin', 18, '0x8D11eC38a3EB5E956B052f67Da8Bdc9bef8Abf3E'],
  ],
  polygon: [
    ['USDC', 'USD Coin', 6, '0x2791Bca1f2de4661ED88A30C99A7a9449Aa84174'],
    ['USDT', 'Tether', 6, '0xc2132D05D31c914a87C6611C10748AEb04B58e8F'],
    ['WETH', 'Wrapped Ether', 18, '0x7ceB23fD6bC0adD59E62ac25578270cFf1b9f619'],
    ['QUICK', 'Quickswap', 18, '0x831753DD7087CaC61aB5644b308642cc1c33Dc13'],
  ],
  rsk: [['RIF', 'RIF Token', 18, '0x2aCc95758f8b5F583470bA265Eb685a8f45fC9D5']],
  eos: [
    ['USDT', 'Tether', 4, 'tethertether'],
    ['IQ', 'Everipedia', 3, 'everipediaiq'],
    ['EOSDT', 'EOSDT', 9, 'eosdtsttoken'],
  ],
  telos: [['QBE', 'Qubicles', 4, 'qubicletoken']],
  wax: [['TLM', 'Trilium', 4, 'alien.worlds']],
}

/**
 * A chain without rows gives an empty list, which parseUri takes as a sign not to look for token
 * links. The row is unpacked by position, so a column that moves in the table must move here too.
 * The multiplier is text, a one followed by as many zeros as there are digits: 6 gives "1000000",
 * and 18 digits stay clear of the limits of number arithmetic. The single denomination bears the
 * token's own code, the same shape readTokenLink builds. Each call makes new objects, so changing
 * a result leaves the table as it was.
 */
export const metaTokensOf = (pluginId: string): ZelkMetaToken[] =>
  (rows[pluginId] ?? []).map(([currencyCode, currencyName, digits, contractAddress]) => ({
    currencyCode,
    currencyName,
    contractAddress,
    denominations: [{ name: currencyCode, multiplier: `1${'0'.repeat(digits)}` }],
  }))
