import { sprintf } from 'sprintf-js'

import { FIO_NO_BUNDLED_ERR_CODE, FioError } from './FioError'
import type { FioActions, FioWalletMethods } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { strings } from '../../locales/strings'

type MaybeWallet = ZelkCurrencyWallet | null | undefined
type EndPoint = FioActions['getFee'][0]['endPoint']

export const getFioMethods = (wallet: ZelkCurrencyWallet) => wallet.otherMethods as FioWalletMethods

/** Puts the text that the user reads in place of whatever failed. */
export async function explain<Result>(text: string, run: () => Promise<Result>): Promise<Result> {
  try {
    return await run()
  } catch (error) {
    console.log(`${text} ${String(error)}`)
    throw new Error(text)
  }
}

/** Runs one of the FIO plug-in's actions. Without a wallet it fails with the same text. */
export const runFioAction = <Name extends keyof FioActions>(
  wallet: MaybeWallet,
  failure: string,
  name: Name,
  params: FioActions[Name][0],
): Promise<FioActions[Name][1]> =>
  explain(failure, async () => {
    if (wallet == null) throw new Error('There is no FIO wallet')
    return await getFioMethods(wallet).fioAction(name, params)
  })

export async function getFioFee(wallet: MaybeWallet, endPoint: EndPoint, fioAddress = ''): Promise<number> {
  const { fee } = await runFioAction(wallet, strings.fio_get_fee_err_msg, 'getFee', { endPoint, fioAddress })
  return fee
}
export const getTransferFee = (wallet: MaybeWallet, isDomain = false) => getFioFee(wallet, isDomain ? 'transfer_fio_domain' : 'transfer_fio_address')
export const getAddBundledTxsFee = (wallet: MaybeWallet) => getFioFee(wallet, 'add_bundled_transactions')
export const getRenewalFee = (wallet: MaybeWallet) => getFioFee(wallet, 'renew_fio_domain')
export const getDomainSetVisibilityFee = (wallet: MaybeWallet) => getFioFee(wallet, 'set_fio_domain_public')

/** By these names `runOnce` knows what runs, whichever scene offers it. */
export const getBundlingName = (fioAddress: string): string => `add bundled transactions to ${fioAddress}`
export const getRenewalName = (fioDomain: string): string => `renew ${fioDomain}`
export const getVisibilityName = (fioDomain: string): string => `change the visibility of ${fioDomain}`

export const addBundledTxs = (wallet: MaybeWallet, fioAddress: string, maxFee: number) =>
  runFioAction(wallet, strings.fio_add_bundled_txs_err_msg, 'addBundledTransactions', { fioAddress, bundleSets: 1, maxFee })

export async function renewFioDomain(wallet: MaybeWallet, fioDomain: string, maxFee: number): Promise<{ expiration: string }> {
  const failure = sprintf(strings.fio_renew_err_msg, strings.fio_domain_label)
  const { expiration } = await runFioAction(wallet, failure, 'renewFioDomain', { fioDomain, maxFee })
  return { expiration }
}

export async function setDomainVisibility(wallet: MaybeWallet, fioDomain: string, isPublic: boolean, maxFee: number): Promise<void> {
  await runFioAction(wallet, strings.fio_domain_set_visibility_err, 'setFioDomainVisibility', { fioDomain, isPublic, maxFee })
}

export const makeNoBundledError = () => new FioError(`${strings.fio_no_bundled_err_msg} ${strings.fio_no_bundled_add_err_msg}`, FIO_NO_BUNDLED_ERR_CODE)

/** Takes back a request that the user sent. */
export async function cancelFioRequest(wallet: MaybeWallet, fioRequestId: number, fioAddress: string): Promise<void> {
  if (wallet == null) throw new Error(strings.fio_wallet_missing_for_fio_address)
  const { fee } = await runFioAction(wallet, strings.fio_get_fee_err_msg, 'getFeeForCancelFundsRequest', { fioAddress })
  if (fee !== 0) throw makeNoBundledError()
  await runFioAction(wallet, strings.fio_cancel_request_error, 'cancelFundsRequest', { fioRequestId, maxFee: fee })
}
