/*
 * Builds a plug-in for each row of currencyTable when the module loads, and keys them by pluginId.
 * makePlugin keeps the row's own fields and adds the currency info, the wallet types it can be
 * split into and the two key methods. Twins are searched in the whole table, so a new row with a
 * chainId can change splitsInto of others.
 */
import type { CurrencyPlugin } from './CurrencyPlugin'
import type { CurrencyRow } from './CurrencyRow'
import { currencyTable } from './currencyTable'
import { makeKeys } from './keys/makeKeys'
import { metaTokensOf } from './tokens'
import type { ZelkCurrencyInfo } from '../../core-shim/types/currencyInfo'

function makeCurrencyInfo(row: CurrencyRow): ZelkCurrencyInfo {
  const [transactionExplorer, addressExplorer, xpubExplorer] = row.explorers
  const { electrumServers, errorCodes } = row
  return {
    pluginId: row.pluginId,
    currencyCode: row.code,
    displayName: row.name,
    walletType: `wallet:${row.pluginId}`,
    denominations: Object.entries({ [row.code]: row, ...row.units }).map(([name, { digits, symbol }]) => ({
      name,
      multiplier: `1${'0'.repeat(digits)}`,
      ...(symbol == null ? {} : { symbol }),
    })),
    metaTokens: metaTokensOf(row.pluginId),
    ...(row.memo == null ? {} : { memoMaxLength: row.memo.maxLength }),
    transactionExplorer,
    addressExplorer,
    xpubExplorer,
    defaultSettings: {
      ...row.settings,
      ...(electrumServers == null ? {} : { electrumServers }),
      ...(errorCodes == null ? {} : { errorCodes: Object.fromEntries(errorCodes.map((code) => [code, code])) }),
    },
  }
}

/** Chains with the same addresses on the same path: what is paid to one of them by mistake is found by splitting. */
function findTwins({ pluginId, form, chainId }: CurrencyRow): string[] {
  if (pluginId === 'bitcoincash') return ['bitcoinsv']
  if (chainId == null) return []
  // The comparison is by derivation path alone, among rows with a chainId; the row itself is left
  // out.
  return currencyTable.filter((row) => row.chainId != null && row.pluginId !== pluginId && row.form.paths.bip44 === form.paths.bip44).map((row) => row.pluginId)
}

function makePlugin(row: CurrencyRow): CurrencyPlugin {
  return {
    ...row,
    currencyInfo: makeCurrencyInfo(row),
    splitsInto: findTwins(row).map((pluginId) => `wallet:${pluginId}`),
    async makeKeys(options) {
      if (options.importText == null && row.importsOnly) throw new Error(`${row.name} wallets can only be imported`)
      if (options.importText != null && !row.imports) throw new Error(`${row.name} wallets cannot be imported`)
      // This calls the imported makeKeys, not the method itself, because a method's name is not in
      // scope in its own body.
      return await makeKeys(row.form, options)
    },
    async checkImport(importText) {
      // The keys are dropped; only success or the error matters, so zero bytes do for randomness.
      // It goes through "this" to get the import rules above, and so must be called on the
      // plug-in.
      await this.makeKeys({ random: (size) => new Uint8Array(size), importText })
    },
  }
}

export const currencyPlugins: { [pluginId: string]: CurrencyPlugin } = Object.fromEntries(currencyTable.map((row) => [row.pluginId, makePlugin(row)]))
