import { shallowEqual } from 'react-redux'
import { sprintf } from 'sprintf-js'

import { zeroString } from '../../helpers/amounts'
import { abs } from '../../helpers/arithmetic'
import { displayFiatAmount, getDenomFromIsoCode, getFiatSymbol } from '../../helpers/fiat'
import { getCryptoAmount } from '../../helpers/getCryptoAmount'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import { splitTransactionCategory } from '../../helpers/text'
import { isSentTransaction } from '../../helpers/transactions'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { findContactPicture } from '../../state/selectors/contacts'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { findExchangeRate } from '../../state/selectors/rates'
import type { TransactionListTx } from '../../state/types/scenes'

const categoryTexts = new Map([
  ['exchange', strings.fragment_transaction_exchange],
  ['expense', strings.fragment_transaction_expense],
  ['transfer', strings.fragment_transaction_transfer],
  ['income', strings.fragment_transaction_income],
])

function getCategoryLabel(text = ''): string | undefined {
  const { category, subCategory } = splitTransactionCategory(text)
  const word = categoryTexts.get(category.toLowerCase())
  return word == null || subCategory === '' ? undefined : `${word}:${subCategory}`
}

/** Staking moves no money: the row can't call it sent or received. */
const stakeTitles = new Map<string | undefined, string>([
  ['stakeFioTokens', strings.staking_change_add_header],
  ['unStakeFioTokens', strings.staking_change_remove_header],
])

function getTitle({ nativeAmount, otherParams }: TransactionListTx, currencyCode: string, currencyName: string): string {
  const stakeTitle = stakeTitles.get(otherParams?.action?.name)
  if (stakeTitle != null) return sprintf(stakeTitle, currencyCode)
  return (isSentTransaction({ nativeAmount }) ? strings.fragment_transaction_list_sent_prefix : strings.fragment_transaction_list_receive_prefix) + currencyName
}

interface Status {
  text: string
  tone: 'quiet' | 'warning' | 'danger'
}

function getStatus({ blockHeight, time }: TransactionListTx, walletHeight: number, required: number): Status {
  if (walletHeight === 0) return { text: strings.fragment_transaction_list_tx_synchronizing, tone: 'warning' }
  if (blockHeight < 0) return { text: strings.fragment_transaction_list_tx_dropped, tone: 'warning' }
  const confirmations = blockHeight === 0 ? 0 : walletHeight - blockHeight + 1
  if (confirmations <= 0) return { text: strings.fragment_wallet_unconfirmed, tone: 'danger' }
  if (confirmations >= required) return { text: time, tone: 'quiet' }
  return { text: sprintf(strings.fragment_transaction_list_confirmation_progress, confirmations, required), tone: 'warning' }
}

/** What a row shows of a payment; nothing when its wallet is gone. Only changes of what it shows are drawn. */
export function useTransactionRow(walletId: string, currencyCode: string, transaction: TransactionListTx) {
  const values = useSelector((state) => selectValues(state, walletId, currencyCode, transaction), shallowEqual)
  if (values == null) return
  const { currencyName, display, exchange, fiat, isoFiat, rate, statusText, thumbnailPath, tone } = values
  const { metadata, nativeAmount } = transaction
  const isSent = isSentTransaction(transaction)
  const amount = getCryptoAmount(abs(nativeAmount || '0'), display, exchange, getDenomFromIsoCode(fiat), rate, { currencyCode })
  return {
    isSent,
    title: metadata?.name || getTitle(transaction, currencyCode, currencyName),
    cryptoAmount: `${isSent ? '-' : '+'} ${amount}`,
    fiatAmount: `${getFiatSymbol(isoFiat)} ${displayFiatAmount(metadata?.amountFiat)}`,
    category: getCategoryLabel(metadata?.category),
    statusText,
    thumbnailPath,
    tone,
  }
}

function selectValues(state: RootState, walletId: string, currencyCode: string, transaction: TransactionListTx) {
  const { core, exchangeRates, ui } = state
  const wallet = ui.wallets.byId[walletId]
  if (wallet == null) return
  const { blockHeight, currencyNames, fiatCurrencyCode: fiat, isoFiatCurrencyCode: isoFiat, type } = wallet
  const pluginId = getPluginId(type)
  const rate = findExchangeRate(exchangeRates, currencyCode, isoFiat)
  const required = core.account.currencyWallets[walletId]?.currencyInfo.requiredConfirmations || 1
  const { text: statusText, tone } = getStatus(transaction, blockHeight ?? 0, required)
  return {
    fiat,
    isoFiat,
    statusText,
    tone,
    currencyName: currencyNames[currencyCode] ?? currencyCode,
    display: getDisplayDenomination(state, pluginId, currencyCode),
    exchange: getExchangeDenomination(state, pluginId, currencyCode),
    rate: zeroString(rate) ? undefined : rate,
    thumbnailPath: findContactPicture(state, transaction.metadata?.name),
  }
}
