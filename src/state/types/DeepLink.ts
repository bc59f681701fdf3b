/** A link that the app was opened with: plain values, since it may wait in the state. */
export type DeepLink =
  | { type: 'zelkLogin'; lobbyId?: string }
  | { type: 'passwordRecovery'; passwordRecoveryKey: string }
  | { type: 'plugin'; pluginId: string; path: string; query: { [key: string]: string } }
  | { type: 'promotion'; installerId?: string }
  | { type: 'returnAddress'; currencyName: string; sourceName?: string; successUri?: string }
  | { type: 'swap' }
  | { type: 'walletConnect'; uri: string; isSigning: boolean }
  | { type: 'azteco'; uri: string }
  | { type: 'bitPay'; uri: string }
  | { type: 'other'; protocol: string; uri: string }
