import { base64 } from '@scure/base'

import type { AccountSetup } from './AccountSetup'
import type { makeAccountWallets } from './makeAccountWallets'
import type { makeWalletList } from './makeWalletList'
import { newWalletInfo, nextSortIndex } from './newWalletInfo'
import type { ZelkAccount, ZelkWalletInfo } from '../../core-shim/types/account'
import type { WalletSetup } from '../wallets/WalletSetup'

type Actions = 'createCurrencyWallet' | 'changeWalletStates' | 'listSplittableWalletTypes' | 'splitWalletInfo'

interface Setup extends Pick<AccountSetup, 'world' | 'plugins'> {
  wallets: ReturnType<typeof makeAccountWallets>
  list: ReturnType<typeof makeWalletList>
  getInfos(): ZelkWalletInfo[]
  /** Shows a new list and resolves when its wallets are loaded. */
  show(infos: ZelkWalletInfo[]): Promise<void>
  onChange(): void
}

const withValues = (fields: object = {}) => Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined))

/** What the owner does with the account's wallets as a whole. */
export function makeWalletActions({ world: { shared }, plugins, wallets, list, getInfos, show, onChange }: Setup): Pick<ZelkAccount, Actions> {
  const pluginOf = (type: string) => plugins.find(({ currencyInfo }) => currencyInfo.walletType === type)

  async function change(job: (infos: ZelkWalletInfo[]) => ZelkWalletInfo[]) {
    let shown: Promise<void> | undefined
    await list.change(job, (infos) => {
      shown = show(infos)
    })
    onChange()
    await shown
  }

  /** The list names a wallet last, when all the rest of it is written. */
  async function add(type: string, keys: ZelkWalletInfo['keys'], created: WalletSetup['created']) {
    const info = newWalletInfo(shared, getInfos(), type, keys)
    await wallets.create(info, created)
    await list.backUp(info)
    await change((infos) => {
      const others = infos.filter(({ id }) => id !== info.id) // a list made from the backups has it already
      return [...others, { ...info, sortIndex: nextSortIndex(others) }]
    })
    return info.id
  }

  function find(walletId: string) {
    const info = getInfos().find(({ id }) => id === walletId)
    if (info == null) throw new Error('This account has no such wallet')
    return info
  }
  /** Wallets that share keys find the same payments on their chains. */
  const listSplits = ({ type, keys }: ZelkWalletInfo, infos: ZelkWalletInfo[]) =>
    (pluginOf(type)?.splitsInto ?? []).filter(
      (other) => pluginOf(other) != null && !infos.some((info) => info.type === other && info.keys.privateKey === keys.privateKey),
    )

  /** Two wallets with the same keys would show the same money twice: the one that is there comes back as it is described now. */
  async function bringBack({ id }: ZelkWalletInfo, labels: { name: string; fiatCurrencyCode: string }) {
    await change((infos) => infos.map((info) => (info.id === id ? { ...info, archived: false, deleted: false } : info)))
    const wallet = wallets.get(id)
    if (wallet == null) throw new Error('This account has the wallet already, but can’t read it now')
    await wallet.describe(labels)
    return wallet
  }

  type States = Parameters<ZelkAccount['changeWalletStates']>[0]
  let joined: { states: States; written: Promise<void> } | undefined
  /** Calls of one moment share a write: it holds the whole list, and there may be hundreds. */
  function changeStates(states: States): Promise<void> {
    joined ??= { states: {}, written: Promise.resolve().then(writeStates) }
    for (const [id, state] of Object.entries(states)) joined.states[id] = { ...joined.states[id], ...withValues(state) }
    return joined.written
  }
  async function writeStates() {
    const { states = {} } = joined ?? {}
    joined = undefined
    await change((infos) => infos.map((info) => ({ ...info, ...states[info.id] })))
  }

  return {
    async createCurrencyWallet(type, { name, fiatCurrencyCode, keyOptions, importText }) {
      const plugin = pluginOf(type)
      if (plugin == null) throw new Error(`Unknown wallet type: ${type}`)
      const keys = await plugin.makeKeys({ random: shared.random, format: keyOptions?.format, importText })
      const create = async () => wallets.get(await add(type, keys, { name, fiatCurrencyCode }))!
      if (importText == null) return await create()
      return await shared.withLock(`import ${type}`, async () => {
        const known = (await list.read()).find((info) => info.type === type && info.keys.privateKey === keys.privateKey && info.keys.format === keys.format)
        return known == null ? await create() : await bringBack(known, { name, fiatCurrencyCode })
      })
    },
    async changeWalletStates(states) {
      Object.keys(states).forEach(find)
      await changeStates(states)
    },
    listSplittableWalletTypes: async (walletId) => listSplits(find(walletId), getInfos()),
    // One after the other: two wallets with the same keys would show the same money twice.
    splitWalletInfo: async (walletId, type) =>
      await shared.withLock(`split ${walletId}`, async () => {
        const info = find(walletId)
        if (!listSplits(info, await list.read()).includes(type)) throw new Error(`This wallet can't be split into ${type}`)
        const { name, fiatCurrencyCode = 'iso:USD' } = wallets.get(walletId) ?? {}
        return await add(type, { ...info.keys, syncKey: base64.encode(shared.random(32)) }, { name: name ?? '', fiatCurrencyCode })
      }),
  }
}
