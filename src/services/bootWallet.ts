import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

const patience = 5000

interface Ends {
  /** The wallet has caught up with its network, or has had its time. */
  onDone(): void
  onFailure(error: unknown): void
}

/** Resumes a wallet. Whoever calls the function that it returns hears no more of it. */
export function bootWallet(wallet: ZelkCurrencyWallet, { onDone, onFailure }: Ends): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let unwatch = () => {}
  let complete = false

  function close() {
    complete = true
    clearTimeout(timer)
    unwatch()
  }
  function end(tell: () => void) {
    if (complete) return
    close()
    tell()
  }
  async function resume() {
    await wallet.changePaused(false)
    if (complete) return
    if (wallet.syncRatio >= 1) return end(onDone)
    timer = setTimeout(() => end(onDone), patience)
    unwatch = wallet.watch('syncRatio', (ratio) => ratio >= 1 && end(onDone))
  }
  resume().catch((error) => end(() => onFailure(error)))
  return close
}
