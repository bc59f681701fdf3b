import type { ZelkRateCache } from '../../core-shim/types/rateCache'
import { makeWatchable } from '../watchable'
import { rateStep, usdPriceAt } from './usdPriceAt'

interface Setup {
  now(): number
  isPaused(): boolean
  onError(error: Error): void
}

/** The rates of one account. Says when they moved, for as long as anyone listens. */
export function makeRateCache({ now, isPaused, onError }: Setup): ZelkRateCache & { close(): void } {
  const live = makeWatchable(onError)
  let listeners = 0
  let timer: ReturnType<typeof setInterval> | undefined

  return {
    on(event, callback) {
      const unsubscribe = live.on(event, callback)
      let listening = true
      listeners++
      timer ??= setInterval(() => !isPaused() && live.emit('update'), rateStep)
      return () => {
        unsubscribe()
        if (listening && --listeners === 0) {
          clearInterval(timer)
          timer = undefined
        }
        listening = false
      }
    },
    async convertCurrency(from, to, amount = 1) {
      const time = now()
      const target = usdPriceAt(to, time)
      return target === 0 ? 0 : (amount * usdPriceAt(from, time)) / target
    },
    close() {
      live.close()
      clearInterval(timer)
    },
  }
}
