import { sprintf } from 'sprintf-js'

import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import { showSystemAlert } from '../../../platform/systemAlert'
import { strings } from '../../locales/strings'
import { tellUser } from '../../state/tellUser'
import type { ThunkAction } from '../../state/thunk'

const eosErrors: { [name: string]: string | undefined } = {
  ErrorEosInsufficientCpu: strings.send_confirmation_eos_error_cpu,
  ErrorEosInsufficientNet: strings.send_confirmation_eos_error_net,
  ErrorEosInsufficientRam: strings.send_confirmation_eos_error_ram,
}

/** A FIO address stays with its owner once it has been part of a request or a recorded payment. */
function isTiedName({ otherParams }: ZelkTransaction, error: Error & { json?: { code?: number; error?: { code?: number } } }): boolean {
  return otherParams.action?.name === 'transferFioAddress' && error.json?.code === 500 && error.json.error?.code === 3050003
}

/** Tells whoever pays why the payment stays, after their next login if need be. */
export function tellFailure(account: ZelkAccount, error: unknown, transaction: ZelkTransaction): ThunkAction<void> {
  const failure = error instanceof Error ? error : new Error(String(error))
  const { message, name } = failure
  console.log(`Payment failed: ${name}: ${message}`)
  const special = isTiedName(transaction, failure) ? strings.transfer_fio_address_exception : eosErrors[name]
  const text = special ?? sprintf(strings.transaction_failure_message, message.replace(/\.$/, ''))
  return tellUser(account, () => void showSystemAlert(strings.transaction_failure, text))
}
