import { getFioMethods, runFioAction } from './fioActions'
import { FIO_NO_BUNDLED_ERR_CODE, FioError } from './FioError'
import type { Connection } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { strings } from '../../locales/strings'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'
import type { CcWalletMap } from '../../state/types/fio'
import { snooze } from '../async'

interface StoredConnections {
  [fullCurrencyCode: string]: { walletId: string; publicAddress: string } | undefined
}

export interface ConnectionItem {
  walletId: string
  chainCode: string
  tokenCode: string
  publicAddress: string
}

const mostAtOnce = 5
const longestWork = 10

/** In each FIO wallet's own store: what this app has connected its addresses to. */
const connectionsFile = makeSettingsFile<{ [fioAddress: string]: StoredConnections | undefined }, ZelkCurrencyWallet>({
  fileName: 'ConnectedWallets.json',
  getStore: (wallet) => wallet.fileStore,
  parse: (json) => ({ ...json }),
})
const readConnections = async (wallet: ZelkCurrencyWallet, fioAddress: string): Promise<StoredConnections> =>
  (await connectionsFile.find(wallet))?.[fioAddress] ?? {}

const toFullCode = (chainCode: string, tokenCode: string) => `${chainCode}:${tokenCode}`.toUpperCase()

/** Which of the wallets a FIO address leads to. The first one that fits a currency counts. */
export async function refreshConnectedWalletsForFioAddress(
  fioAddress: string,
  fioWallet: ZelkCurrencyWallet,
  wallets: ZelkCurrencyWallet[],
): Promise<CcWalletMap> {
  const stored = await readConnections(fioWallet, fioAddress)
  const answers = new Map<string, string>() // the network knows currencies, not wallets: one question for each
  async function findAddress(chainCode: string, tokenCode: string): Promise<string> {
    const fullCode = toFullCode(chainCode, tokenCode)
    let answer = answers.get(fullCode)
    if (answer == null) {
      const params = { fioAddress, tokenCode: tokenCode.toUpperCase(), chainCode: chainCode.toUpperCase() }
      const { public_address } = await getFioMethods(fioWallet)
        .fioAction('getPublicAddress', params)
        .catch(() => ({ public_address: '' }))
      answer = Number(public_address) === 0 ? '' : public_address
      answers.set(fullCode, answer)
    }
    return answer
  }
  async function isWalletConnected(wallet: ZelkCurrencyWallet, tokenCode: string): Promise<boolean> {
    const chainCode = wallet.currencyInfo.currencyCode
    const address = await findAddress(chainCode, tokenCode)
    if (address === '') return false
    const connection = stored[toFullCode(chainCode, tokenCode)]
    if (connection?.walletId === wallet.id && connection.publicAddress === address) return true
    return await wallet.getReceiveAddress().then(
      ({ publicAddress }) => publicAddress === address,
      () => false,
    )
  }

  const ccWalletMap: CcWalletMap = {}
  let lastRest = Date.now()
  for (const wallet of wallets) {
    if (Date.now() - lastRest > longestWork) {
      await snooze(0) // an account may have thousands of wallets, and fingers come first
      lastRest = Date.now()
    }
    const { currencyCode } = wallet.currencyInfo
    const tokens = await wallet.getEnabledTokens().catch((): string[] => [])
    for (const code of new Set([...tokens, currencyCode])) {
      const key = `${currencyCode}:${code}`
      if (ccWalletMap[key] == null && (await isWalletConnected(wallet, code))) ccWalletMap[key] = wallet.id
    }
  }
  return ccWalletMap
}

async function changePublicAddresses(fioWallet: ZelkCurrencyWallet, fioAddress: string, publicAddresses: Connection[], isConnection: boolean): Promise<void> {
  const question = isConnection ? 'getFeeForAddPublicAddress' : 'getFeeForRemovePublicAddresses'
  const { fee } = await runFioAction(fioWallet, strings.fio_get_fee_err_msg, question, { fioAddress })
  if (fee !== 0) throw new FioError(strings.fio_no_bundled_err_msg, FIO_NO_BUNDLED_ERR_CODE)
  const action = isConnection ? 'addPublicAddresses' : 'removePublicAddresses'
  await runFioAction(fioWallet, strings.fio_connect_wallets_err, action, { fioAddress, publicAddresses, maxFee: fee })
}

export const addPublicAddresses = (fioWallet: ZelkCurrencyWallet, fioAddress: string, publicAddresses: Connection[]) =>
  changePublicAddresses(fioWallet, fioAddress, publicAddresses, true)
export const removePublicAddresses = (fioWallet: ZelkCurrencyWallet, fioAddress: string, publicAddresses: Connection[]) =>
  changePublicAddresses(fioWallet, fioAddress, publicAddresses, false)

/** Connects wallets to a FIO address, or disconnects them, a few at a time. After a failure it tells which are done. */
export async function updatePubAddressesForFioAddress(
  fioWallet: ZelkCurrencyWallet | null | undefined,
  fioAddress: string,
  items: ConnectionItem[],
  isConnection = true,
): Promise<{ updatedCcWallets: Array<{ fullCurrencyCode: string; walletId: string }>; error?: Error }> {
  if (fioWallet == null) throw new Error(strings.fio_connect_wallets_err)
  const updatedCcWallets: Array<{ fullCurrencyCode: string; walletId: string }> = []
  let connections = await readConnections(fioWallet, fioAddress)

  for (let start = 0; start < items.length; start += mostAtOnce) {
    const batch = items.slice(start, start + mostAtOnce)
    const changed = { ...connections }
    const publicAddresses = batch.map(({ chainCode, tokenCode, publicAddress, walletId }): Connection => {
      const fullCode = toFullCode(chainCode, tokenCode)
      const address = isConnection ? publicAddress : (changed[fullCode]?.publicAddress ?? publicAddress)
      if (isConnection) changed[fullCode] = { walletId, publicAddress }
      else delete changed[fullCode]
      return { token_code: tokenCode.toUpperCase(), chain_code: chainCode.toUpperCase(), public_address: address }
    })
    try {
      await changePublicAddresses(fioWallet, fioAddress, publicAddresses, isConnection)
    } catch (error) {
      return { updatedCcWallets, error: error as Error }
    }
    connections = changed
    await connectionsFile
      .change(fioWallet, (all) => ({ ...all, [fioAddress]: changed }))
      .catch((error: unknown) => console.log(`setConnectedWalletsFromFile error - ${String(error)}`))
    updatedCcWallets.push(...batch.map(({ chainCode, tokenCode, walletId }) => ({ fullCurrencyCode: toFullCode(chainCode, tokenCode), walletId })))
  }
  return { updatedCcWallets }
}
