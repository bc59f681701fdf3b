/** What each currency's coin looks like: code, colour and, where simple-icons has one, its logo. */
export const currencyLooks = {
  bitcoin: ['BTC', '#f7931a', 'bitcoin'],
  bitcoincash: ['BCH', '#0ac18e', 'bitcoincash'],
  bitcoinsv: ['BSV', '#eab300', 'bitcoinsv'],
  bitcoingold: ['BTG', '#c98a00'],
  bitcointestnet: ['TESTBTC', '#5fa04e', 'bitcoin'],
  dash: ['DASH', '#008de4', 'dash'],
  digibyte: ['DGB', '#0066cc'],
  dogecoin: ['DOGE', '#c2a633', 'dogecoin'],
  feathercoin: ['FTC', '#5b83c4'],
  groestlcoin: ['GRS', '#377e96'],
  litecoin: ['LTC', '#345d9d', 'litecoin'],
  qtum: ['QTUM', '#2e9ad0'],
  ravencoin: ['RVN', '#4b55a8'],
  smartcash: ['SMART', '#d99a00'],
  vertcoin: ['VTC', '#048657'],
  zcoin: ['FIRO', '#9b1c2e'],
  eboost: ['EBST', '#1f6fb5'],
  ufo: ['UFO', '#8a4bc9'],
  ethereum: ['ETH', '#627eea', 'ethereum'],
  ethereumclassic: ['ETC', '#328332'],
  avalanche: ['AVAX', '#e84142'],
  binancesmartchain: ['BNB', '#c99400', 'bnbchain'],
  celo: ['CELO', '#2fa866'],
  fantom: ['FTM', '#1969ff', 'fantom'],
  polygon: ['MATIC', '#8247e5', 'polygon'],
  rsk: ['RBTC', '#00a037'],
  binance: ['BNB', '#f0b90b', 'binance'],
  ripple: ['XRP', '#3f5468'],
  stellar: ['XLM', '#0f9bc0', 'stellar'],
  tezos: ['XTZ', '#2c7df7'],
  solana: ['SOL', '#9945ff', 'solana'],
  eos: ['EOS', '#5d5470'],
  telos: ['TLOS', '#571aff'],
  wax: ['WAX', '#f07d00'],
  hedera: ['HBAR', '#4a4f5c', 'hedera'],
  fio: ['FIO', '#4b36c9'],
  monero: ['XMR', '#ff6600', 'monero'],
  zcash: ['ZEC', '#d89b14', 'zcash'],
}

/** Tokens that aren't here get a colour from their code. */
export const tokenLooks = {
  USDT: ['#50af95', 'tether'],
  USDC: ['#2775ca'],
  DAI: ['#f5ac37'],
  LINK: ['#375bd2', 'chainlink'],
  BAT: ['#80247b', 'basicattentiontoken'],
}

/** Logos that are coins already. */
export const roundLogos = ['bitcoin', 'bitcoincash', 'bitcoinsv', 'dogecoin', 'litecoin', 'hedera', 'monero', 'zcash']
