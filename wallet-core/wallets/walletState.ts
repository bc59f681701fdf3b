import type { WalletSetup } from './WalletSetup'
import type { ZelkMetaToken } from '../../core-shim/types/currencyInfo'
import { addressAt } from '../currencies/addressAt'
import type { WalletKeys } from '../currencies/keys/makeKeys'
import type { Stakes } from '../fio/stakes'
import { sameValue } from '../sameValue'

/** All that a wallet needs to answer before it has reached the network: one small file. */
export interface WalletState {
  name: string | null
  fiatCurrencyCode: string
  firstFiat?: string // once there is another one: of the payments' worth as it was saved before
  home: string // where the ledger finds the wallet
  address: string // to receive at; '' until the network has given one out
  index: number // of that address, where every receipt calls for a new one
  balances: { [asset: string]: string }
  blockHeight: number
  stakes?: Stakes
  seen: number // entries of the history that were reported; -1 before the first sync
  enabledTokens: string[]
  customTokens: ZelkMetaToken[]
}
const place = 'state'

export async function openWalletState({ io, files, info, plugin, created }: WalletSetup, onOtherCopy: () => void) {
  const topic = `wallet ${info.id}`
  const { form } = plugin

  function makeState(): WalletState {
    const home = addressAt(form, info.keys as WalletKeys, 0)
    const { name = null, fiatCurrencyCode = 'iso:USD' } = created ?? {}
    const address = form.named ? '' : home
    return { name, fiatCurrencyCode, home, address, index: 0, balances: {}, blockHeight: 0, seen: -1, enabledTokens: [], customTokens: [] }
  }
  async function read(): Promise<WalletState | undefined> {
    const text = await files.read(place)
    return text == null ? undefined : JSON.parse(text)
  }

  let state = await read()
  if (state == null) {
    state = makeState()
    if (created != null) await files.write(place, JSON.stringify(state))
  }
  let current: WalletState = state
  let unsaved: Partial<WalletState> = {}

  const unwatch = io.watchOthers?.((told) => {
    if (told !== topic) return
    io.withLock(topic, read).then(
      (fresh) => {
        current = fresh ?? current
        onOtherCopy()
      },
      () => {},
    )
  })

  return {
    get: () => current,
    /** Counts at once, and until the next start even when it can't be saved. */
    show(news: Partial<WalletState>) {
      const next = { ...current, ...news }
      if (sameValue(next, current)) return
      unsaved = news
      current = next
    },
    /** Works on the newest text, so that two copies of the app keep each other's changes. */
    update: (change: (state: WalletState) => Partial<WalletState>): Promise<void> =>
      io.withLock(topic, async () => {
        const fresh = (await read()) ?? current
        const news = unsaved // what is saved next takes it along, whoever saves
        const next = { ...fresh, ...news, ...change(fresh) }
        const text = JSON.stringify(next)
        if (text !== JSON.stringify(fresh)) {
          await files.write(place, text)
          io.tellOthers?.(topic)
        }
        if (unsaved === news) unsaved = {}
        current = { ...next, ...unsaved }
      }),
    close: () => unwatch?.(),
  }
}
