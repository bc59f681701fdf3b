import * as z from 'zod/mini'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { isFileMissing } from '../../helpers/isFileMissing'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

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
export const countWrites = (wallet: ZelkCurrencyWallet): number => writes.get(wallet) ?? 0
const noteWrite = (wallet: ZelkCurrencyWallet) => writes.set(wallet, countWrites(wallet) + 1)

/** A new wallet has none, and a file of its own from then on. */
export const getEnabledTokensFromFile = (wallet: ZelkCurrencyWallet): Promise<string[]> => file.get(wallet)

/** The core learns of the choice once it's written. */
export async function setEnabledTokens(wallet: ZelkCurrencyWallet, codes: string[], disabledCodes: string[] = []): Promise<string[]> {
  await file.set(wallet, codes)
  noteWrite(wallet)
  wallet.changeEnabledTokens(codes).catch(showError)
  if (disabledCodes.length > 0) wallet.disableTokens(disabledCodes).catch(showError)
  return codes
}

/** Never fails: what can't be changed is logged. */
export async function updateEnabledTokens(wallet: ZelkCurrencyWallet, enable: string[], disable: string[]): Promise<void> {
  try {
    await file.change(wallet, async (chosen) => {
      const codes = [...new Set([...enable, ...chosen])].filter((code) => !disable.includes(code))
      await wallet.changeEnabledTokens(codes)
      await wallet.disableTokens(disable)
      return codes
    })
    noteWrite(wallet)
  } catch (error) {
    console.log(String(error))
  }
}
