import * as z from 'zod/mini'

import type { ZelkCurrencyWallet, CustomTokenInfo } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { isFileMissing } from '../../helpers/isFileMissing'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { holdAccount } from '../../state/holdAccount'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'
import type { ThunkAction, GetState } from '../../state/thunk'
import { refreshWallets, refreshWallet } from '../wallets/refreshWallet'

const asCodes = z.array(z.string())

/** The tokens that the user chose for a wallet. */
const file = makeSettingsFile<string[], ZelkCurrencyWallet>({
  fileName: 'EnabledTokens.json',
  getStore: (wallet) => wallet.fileStore,
  parse: (json) => asCodes.parse(json),
  makeDefaults: () => [],
  onFailure: (error) => isFileMissing(error) || showError(error),
  onStart: (wallet) => void wallet.changeEnabledTokens([]).catch(showError),
})

const writes = new WeakMap<ZelkCurrencyWallet, number>()
/** Tells whether a choice that was read earlier may be out of date. */
const countWrites = (wallet: ZelkCurrencyWallet): number => writes.get(wallet) ?? 0
const noteWrite = (wallet: ZelkCurrencyWallet) => writes.set(wallet, countWrites(wallet) + 1)

/** A new wallet has none, and a file of its own from then on. */
export const getEnabledTokensFromFile = (wallet: ZelkCurrencyWallet): Promise<string[]> => file.get(wallet)

/**
 * Switches tokens on and off. The rest of the file stays: right after a login, the user chooses before the records show what it holds.
 * The core learns of the choice once it's written.
 */
export async function setEnabledTokens(wallet: ZelkCurrencyWallet, enable: string[], disable: string[] = []): Promise<string[]> {
  const codes = await file.change(wallet, (chosen) => [...new Set([...enable, ...chosen])].filter((code) => !disable.includes(code)))
  noteWrite(wallet)
  wallet.changeEnabledTokens(codes).catch(showError)
  return codes
}

/** Changes what the file holds by now. */
export async function changeTokens(wallet: ZelkCurrencyWallet, getChanged: (codes: string[]) => string[]): Promise<string[]> {
  const codes = await file.change(wallet, async (chosen) => {
    const codes = [...new Set(getChanged(chosen))]
    await wallet.changeEnabledTokens(codes)
    return codes
  })
  noteWrite(wallet)
  return codes
}

/** Never fails: what can't be changed is logged. */
export async function updateEnabledTokens(wallet: ZelkCurrencyWallet, enable: string[], disable: string[]): Promise<void> {
  try {
    await changeTokens(wallet, (chosen) => [...enable, ...chosen].filter((code) => !disable.includes(code)))
  } catch (error) {
    console.log(String(error))
  }
}

/** Puts the tokens that were chosen for these wallets into their records. All files are read at once. */
export const getEnabledTokens =
  (...walletIds: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { customTokens } = getState().ui.settings
    const wallets = walletIds.flatMap((id) => account.currencyWallets[id] ?? [])
    const found = await Promise.all(wallets.map((wallet) => readTokens(wallet, customTokens).catch(showError)))
    if (!isHere()) return

    const loaded = Object.fromEntries(
      wallets.flatMap((wallet, i) => {
        const { codes = [], version } = found[i] ?? {}
        // the slowest wallet held up all: where the user has chosen anew meanwhile, what was read is out of date
        return codes.length > 0 && version === countWrites(wallet) ? [[wallet.id, codes]] : []
      }),
    )
    if (Object.keys(loaded).length > 0) dispatch({ type: 'ENABLED_TOKENS_LOADED', data: loaded })
    // a new record doesn't know yet what is staked
    const staking = wallets.filter(({ currencyInfo }) => getSpecialCurrencyInfo(currencyInfo.pluginId).isStakingSupported).map(({ id }) => id)
    dispatch(refreshWallets([...new Set([...Object.keys(loaded), ...staking])]))
  }

const isBuiltIn = ({ currencyInfo }: ZelkCurrencyWallet, code: string) => currencyInfo.metaTokens.some((token) => token.currencyCode === code)

/** Codes that nobody knows stay in the file: another version of the app may. */
export const keepKnownTokens = (wallet: ZelkCurrencyWallet, codes: string[], customTokens: CustomTokenInfo[]): string[] =>
  codes.filter((code) => isBuiltIn(wallet, code) || customTokens.some((token) => token.currencyCode === code))

/** Before the core can have the user's own tokens on, it must know them. */
async function teachTokens(wallet: ZelkCurrencyWallet, codes: string[], customTokens: CustomTokenInfo[]): Promise<void> {
  const unknown = customTokens.filter(({ currencyCode }) => codes.includes(currencyCode) && !isBuiltIn(wallet, currencyCode))
  await Promise.all(unknown.map((token) => wallet.addCustomToken(token)))
}

async function readTokens(wallet: ZelkCurrencyWallet, customTokens: CustomTokenInfo[]): Promise<{ codes: string[]; version: number }> {
  const codes = await getEnabledTokensFromFile(wallet)
  const version = countWrites(wallet)
  await teachTokens(wallet, codes, customTokens)
  return { codes: keepKnownTokens(wallet, codes, customTokens), version }
}

export const setWalletEnabledTokens =
  (walletId: string, enable: string[], disable: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { customTokens } = getState().ui.settings
    const wallet = account.currencyWallets[walletId]
    let codes: string[]
    dispatch({ type: 'MANAGE_TOKENS_START' })
    try {
      await teachTokens(wallet, enable, customTokens)
      codes = await setEnabledTokens(wallet, enable, disable)
    } finally {
      if (isHere()) dispatch({ type: 'MANAGE_TOKENS_SUCCESS' })
    }
    if (!isHere()) return
    dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId, tokens: keepKnownTokens(wallet, codes, customTokens) } })
    dispatch(refreshWallet(walletId))
  }

const tokenChains = ['wallet:ethereum', 'wallet:rsk', 'wallet:fantom']

/** Tells the core which tokens the records show. Says nothing of a wallet without tokens: its file may have been unreadable. */
export function updateWalletsEnabledTokens(getState: GetState): void {
  const { core, ui } = getState()
  const hidden = new Set(ui.settings.customTokens.filter((token) => token.isVisible === false).map((token) => token.currencyCode))
  for (const wallet of Object.values(core.account.currencyWallets)) {
    const { enabledTokens = [] } = ui.wallets.byId[wallet.id] ?? {}
    if (!tokenChains.includes(wallet.type) || enabledTokens.length === 0) continue
    const codes = enabledTokens.filter((code) => !hidden.has(code) || isBuiltIn(wallet, code))
    const [, ...known] = Object.keys(wallet.balances) // the chain's own currency comes first
    if (codes.join() !== known.join()) wallet.changeEnabledTokens(codes).catch(showError)
  }
}
