import { getFioFee, getFioMethods, makeNoBundledError } from './fioActions'
import type { FioActions } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { strings } from '../../locales/strings'

export type FioObtRecord = FioActions['getObtData'][1]['obt_data_records'][number]

export interface FioSendInfo {
  payeeFioAddress: string
  payerPublicAddress: string
  payeePublicAddress: string
  amount: string
  currencyCode: string
  chainCode: string
  txid: string
  memo: string
  fioRequestId?: number
}

/** In a refusal to record a payment: there were no bundled transactions left for it. */
export const FIO_FEE_EXCEEDS_SUPPLIED_MAXIMUM = 'Fee exceeds supplied maximum'

/** What a record or a request takes. */
export const bundlesForRecord = 2

/** Infinite as long as nobody knows. */
export async function getRemainingBundles(wallet: ZelkCurrencyWallet, fioAddress: string): Promise<number> {
  try {
    const addresses = await getFioMethods(wallet).getFioAddresses()
    return addresses.find(({ name }) => name === fioAddress)?.bundledTxs ?? Infinity
  } catch (error) {
    console.log(`getRemainingBundles error - ${(error as Error).message}`)
    return Infinity
  }
}

/** To be asked before a payment that is to be recorded: fails when it can't be. */
export async function checkRecordSendFee(wallet: ZelkCurrencyWallet | null | undefined, fioAddress: string): Promise<void> {
  if (wallet == null) throw new Error(strings.fio_wallet_missing_for_fio_address)
  const fee = await getFioFee(wallet, 'record_obt_data', fioAddress)
  if (fee !== 0 || (await getRemainingBundles(wallet, fioAddress)) < bundlesForRecord) throw makeNoBundledError()
}

/** Tells both sides of a payment who paid whom, and what for. */
export async function recordSend(wallet: ZelkCurrencyWallet | null | undefined, payerFioAddress: string, sendInfo: FioSendInfo): Promise<void> {
  const { payeeFioAddress, payerPublicAddress, payeePublicAddress, amount, currencyCode, chainCode, txid, memo, fioRequestId } = sendInfo
  if (wallet == null || !payerFioAddress || !payeePublicAddress) return
  try {
    await getFioMethods(wallet).fioAction('recordObtData', {
      payerFioAddress,
      payeeFioAddress,
      payerPublicAddress,
      payeePublicAddress,
      amount,
      tokenCode: currencyCode,
      chainCode,
      obtId: txid,
      memo,
      maxFee: 0,
      status: 'sent_to_blockchain',
      ...(fioRequestId == null ? {} : { fioRequestId }),
    })
  } catch (error) {
    throw new Error((error as Error).message)
  }
}

/** All recorded payments of these wallets. One that fails adds none. */
export async function getFioObtData(wallets: ZelkCurrencyWallet[]): Promise<FioObtRecord[]> {
  const records: FioObtRecord[] = []
  for (const wallet of wallets) {
    try {
      records.push(...(await getFioMethods(wallet).fioAction('getObtData', {})).obt_data_records)
    } catch (error) {
      console.log(`getFioObtData error - ${String(error)}`)
    }
  }
  return records
}
