import type { Unsubscribe } from './root'

export interface ZelkRateCache {
  on(event: 'update', callback: () => void): Unsubscribe
  convertCurrency(from: string, to: string, amount?: number): Promise<number> // amount 1 when absent; 0: no rate
}
