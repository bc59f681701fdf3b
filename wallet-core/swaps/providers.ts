import type { ZelkSwapInfo } from '../../core-shim/types/swap'

export interface SwapProvider {
  info: ZelkSwapInfo
  margin: number // thousandths of the amount that it keeps
  limits: [least: number, most: number] // US dollars
  minutes: number // how long a quote holds
  isEstimate?: true
  chains?: string[] // it trades on; all without it
}

const provider = (pluginId: string, displayName: string, terms: Omit<SwapProvider, 'info'>): SwapProvider => ({
  info: { pluginId, displayName, supportEmail: `support@${pluginId.toLowerCase()}.example` },
  ...terms,
})

/** Those who exchange one currency for another. */
export const swapProviders: SwapProvider[] = [
  provider('changelly', 'Changelly', { margin: 10, limits: [20, 50_000], minutes: 10 }),
  provider('changenow', 'ChangeNOW', { margin: 8, limits: [15, 30_000], minutes: 15 }),
  provider('exolix', 'Exolix', { margin: 12, limits: [10, 100_000], minutes: 5 }),
  provider('foxExchange', 'Fox Exchange', { margin: 6, limits: [5, 20_000], minutes: 10, isEstimate: true }),
  provider('godex', 'Godex', { margin: 15, limits: [10, 1_000_000], minutes: 20 }),
  provider('sideshift', 'SideShift.ai', { margin: 9, limits: [10, 25_000], minutes: 5, chains: ['bitcoin', 'bitcoincash', 'ethereum', 'litecoin', 'monero'] }),
  provider('switchain', 'Switchain', { margin: 5, limits: [30, 40_000], minutes: 10, isEstimate: true, chains: ['bitcoin', 'ethereum', 'litecoin', 'dash'] }),
]

/** Pays from one own wallet to another of the same currency. */
export const ownTransfer: ZelkSwapInfo = { pluginId: 'transfer', displayName: 'Transfer' }

export const swapInfos: ZelkSwapInfo[] = [...swapProviders.map(({ info }) => info), ownTransfer]
