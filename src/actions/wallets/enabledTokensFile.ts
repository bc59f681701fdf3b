import * as z from 'zod/mini'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { inTurn } from '../../helpers/inTurn'
import { isFileMissing } from '../../helpers/isFileMissing'

const fileName = 'EnabledTokens.json'
const asCodes = z.array(z.string())

async function read({ fileStore }: ZelkCurrencyWallet): Promise<string[] | undefined> {
  try {
    return asCodes.parse(JSON.parse(await fileStore.getText(fileName)))
  } catch (error) {
    if (!isFileMissing(error)) throw error
  }
}

const writes = new WeakMap<ZelkCurrencyWallet, number>()
/** Tells whether a choice that was read earlier may be out of date. */
export const countWrites = (wallet: ZelkCurrencyWallet): number => writes.get(wallet) ?? 0

async function write(wallet: ZelkCurrencyWallet, codes: string[]): Promise<void> {
  await wallet.fileStore.setText(fileName, JSON.stringify(codes))
  writes.set(wallet, countWrites(wallet) + 1)
}

/** The tokens that the user chose for a wallet. A new wallet has none, and a file of its own from then on. */
export const getEnabledTokensFromFile = (wallet: ZelkCurrencyWallet): Promise<string[]> =>
  inTurn(wallet, async () => {
    const codes = await read(wallet)
    if (codes != null) return codes
    await write(wallet, [])
    wallet.changeEnabledTokens([]).catch(showError)
    return []
  })

/** The core learns of the choice once it's written. */
export async function setEnabledTokens(wallet: ZelkCurrencyWallet, codes: string[], disabledCodes: string[] = []): Promise<string[]> {
  await inTurn(wallet, () => write(wallet, codes))
  wallet.changeEnabledTokens(codes).catch(showError)
  if (disabledCodes.length > 0) wallet.disableTokens(disabledCodes).catch(showError)
  return codes
}

/** Never fails: what can't be changed is logged. */
export const updateEnabledTokens = (wallet: ZelkCurrencyWallet, enable: string[], disable: string[]): Promise<void> =>
  inTurn(wallet, async () => {
    const codes = [...new Set([...enable, ...((await read(wallet)) ?? [])])].filter((code) => !disable.includes(code))
    await wallet.changeEnabledTokens(codes)
    await wallet.disableTokens(disable)
    await write(wallet, codes)
  }).catch((error) => console.log(String(error)))
