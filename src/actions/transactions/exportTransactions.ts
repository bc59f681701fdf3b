import { shareFiles } from '../../../platform/shareFiles'
import type { FileToShare } from '../../../platform/shareFiles.types'
import { showError } from '../../components/themed/showError'
import { exportTransactionsToCSV, exportTransactionsToQBO } from '../../helpers/exportFormats'
import { strings } from '../../locales/strings'
import type { TRANSACTIONS_EXPORT } from '../../navigation/sceneKeys'
import type { SceneParams } from '../../navigation/sceneParams'
import { holdAccount } from '../../state/holdAccount'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'

type Source = SceneParams[typeof TRANSACTIONS_EXPORT]

export interface ExportChoice {
  startDate: Date
  /** Not included. */
  endDate: Date
  isExportCsv: boolean
  isExportQbo: boolean
}

const formats = {
  CSV: { mimeType: 'text/comma-separated-values', extension: 'csv', write: exportTransactionsToCSV },
  QBO: { mimeType: 'application/vnd.intu.qbo', extension: 'qbo', write: exportTransactionsToQBO },
}

/** The same day twice means all of it. */
function findRange({ startDate, endDate }: ExportChoice): { startDate: Date; endDate: Date } {
  if (startDate.toDateString() !== endDate.toDateString()) return { startDate, endDate }
  const [year, month, day] = [startDate.getFullYear(), startDate.getMonth(), startDate.getDate()]
  return { startDate: new Date(year, month, day), endDate: new Date(year, month, day + 1) }
}

/** Hands the payments of a time to other apps. */
export const exportTransactions =
  ({ sourceWallet, currencyCode }: Source, choice: ExportChoice): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { startDate, endDate } = findRange(choice)
    if (startDate > endDate) return showError(strings.export_transaction_error)
    const { isHere } = holdAccount(getState)
    const fileBase = makeFileBase({ sourceWallet, currencyCode }, new Date())
    const { multiplier, name } = getDisplayDenomination(getState(), sourceWallet.currencyInfo.pluginId, currencyCode)
    const options = { currencyCode, denomination: multiplier, denominationName: name, startDate, endDate }
    // what another payment replaced moved no money: books would count it twice
    const transactions = (await sourceWallet.getTransactions(options)).filter(({ blockHeight }) => blockHeight >= 0)
    if (!isHere()) return
    if (transactions.length === 0) return showError(strings.export_transaction_export_error)

    const files: FileToShare[] = []
    const labels = [...(choice.isExportCsv ? ['CSV' as const] : []), ...(choice.isExportQbo ? ['QBO' as const] : [])]
    for (const label of labels) {
      const { extension, mimeType, write } = formats[label]
      files.push({ contents: await write(sourceWallet, transactions, options), fileName: `${fileBase}.${extension}`, mimeType })
    }
    if (isHere()) await shareFiles(`Share Transactions ${labels.join(', ')}`, files)
  }

export function makeFileBase({ sourceWallet, currencyCode }: Source, now: Date): string {
  const ownCode = sourceWallet.currencyInfo.currencyCode
  const code = currencyCode === ownCode ? ownCode : `${ownCode}-${currencyCode}`
  const time = [now.getFullYear(), now.getMonth() + 1, now.getDate(), now.getHours(), now.getMinutes(), now.getSeconds()].join('')
  return `${sourceWallet.name ?? strings.string_no_wallet_name}-${code}-${time}`
    .replace(/[^\w\s-]/g, '')
    .trim()
    .replace(/[-\s]+/g, '-')
}
