import { bytesToHex } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'
import { Platform } from 'react-native'

import type { ZelkAccount } from '../../../core-shim/types/account'
import { deviceInfo } from '../../../platform/deviceInfo'
import { log, readLogs } from '../../helpers/logger'
import { servers } from '../../helpers/servers'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

interface WalletReport {
  currencyCode: string
  repoId: string
  imported?: boolean
  pluginDump: unknown
}

interface SendLogsReport {
  isoDate: string
  uniqueId: string
  userMessage: string
  deviceInfo: string
  appVersion: string
  OS: string
  accounts: Array<{ username: string; userId: string }>
  data: string
  loggedInUser?: { userId: string; userName: string; wallets: WalletReport[] }
  acctRepoId?: string
}

/** Sends a user's note with the log and with what the open account holds, but for its keys. */
export const sendLogsRequest =
  (userMessage: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, context } = getState().core
    const { appVersion, brand, buildNumber, model, systemVersion } = deviceInfo
    const report: SendLogsReport = {
      isoDate: new Date().toISOString(),
      uniqueId: Math.floor(Math.random() * 0xffffff).toString(16),
      userMessage,
      deviceInfo: `${brand} ${model}`,
      appVersion,
      OS: Platform.OS,
      accounts: (context.localUsers ?? []).map(({ username }) => ({ username, userId: '' })),
      data: '',
    }
    if (account.loggedIn) await addAccount(report, account)
    report.data += [
      `App version: ${appVersion}`,
      `App build: ${appVersion}.${buildNumber}`,
      `os: ${Platform.OS} ${systemVersion}`,
      `device: ${brand} ${model}`,
      '',
    ].join('\n')
    try {
      await log(`SENDING LOGS WITH MESSAGE: ${userMessage}`)
      report.data += (await readLogs()) ?? ''
      await sendLogs(report)
    } catch (error) {
      throw new Error(`${strings.settings_modal_send_logs_failure} code ${(error as Error).message}`)
    }
  }

async function addAccount(report: SendLogsReport, { currencyWallets, keys, rootLoginId, username }: ZelkAccount): Promise<void> {
  const wallets: WalletReport[] = []
  report.loggedInUser = { userId: rootLoginId, userName: username, wallets }
  report.acctRepoId = syncKeyToRepoId(keys.syncKey)
  report.data += '***Account Wallet Summary***\n'
  for (const wallet of Object.values(currencyWallets)) {
    const { currencyCode } = wallet.currencyInfo
    const tokens = await wallet.getEnabledTokens()
    for (const code of tokens.length > 0 ? tokens : [currencyCode]) {
      report.data += `${code}: ${await wallet.getNumTransactions({ currencyCode: code })} txs\n`
    }
    const { imported, syncKey } = wallet.keys
    wallets.push({ currencyCode, repoId: syncKeyToRepoId(syncKey), imported, pluginDump: await wallet.dumpData() })
  }
}

/** The id under which the app's maker finds the files of an account or a wallet. It decrypts none of them. */
const syncKeyToRepoId = (syncKey: unknown) => (typeof syncKey === 'string' ? bytesToHex(base64.decode(syncKey)) : 'Invalid syncKey type')

async function sendLogs(report: SendLogsReport): Promise<void> {
  console.log('====== SENDING LOGS REQUEST ======')
  try {
    if (servers.reports === '') throw new Error('This build names no server for reports')
    const headers = { Accept: 'application/json', 'Content-Type': 'application/json' }
    const { ok, status } = await fetch(`${servers.reports}/v1/log/`, { method: 'PUT', headers, body: JSON.stringify(report) })
    if (!ok) throw new Error(String(status))
    console.log('====== SENDING LOGS SUCCESS ======', status)
  } catch (error) {
    console.log('====== SENDING LOGS FAILURE ======', String(error))
    throw error
  }
}
