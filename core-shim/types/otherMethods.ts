import type { ZelkTransaction } from './transaction'

export interface ActivationWalletMethods {
  // eos, telos, hedera
  getAccountActivationQuote(request: {
    requestedAccountName: string
    currencyCode: string // paying currency
    ownerPublicKey: string
    activePublicKey: string
    requestedAccountCurrencyCode: string
  }): Promise<{ paymentAddress: string; amount: string; currencyCode: string; exchangeAmount: string; expireTime: number }> // amount in whole coins
  submitActivationPayment?(signed: ZelkTransaction): Promise<ZelkTransaction> // broadcasts the payment
}

export interface MessageMethods {
  signMessageBase64(message: string, publicAddress: string): Promise<string>
}

export interface WcPeer {
  name: string
  url: string
  icons: string[]
}
export interface WalletConnectMethods {
  // the app lists a wallet when it has wcConnect
  wcGetConnections(): Promise<Array<{ peerMeta: WcPeer; timeConnected: number; uri: string }>> // Unix seconds
  wcInit(request: { uri: string }): Promise<{ peerMeta: WcPeer }>
  wcConnect(uri: string, publicAddress: string, walletId: string): Promise<void> // another wallet may have begun it
  wcDisconnect(uri: string): Promise<void> // bears an unknown uri
  wcRequestResponse(uri: string, approve: boolean, payload: WcContractCall['payload']): Promise<void>
}
export interface WcContractCall {
  walletId?: string // without it the app ignores the call
  dApp: { peerMeta: WcPeer }
  payload: { params: Array<{ to?: string; value?: string; gas?: string; gasPrice?: string; data?: string }>; [key: string]: unknown } // "0x…"
  uri: string
}

export interface FioWalletMethods {
  getFioAddressNames(): Promise<string[]> // the first is the default sender
  getFioAddresses(): Promise<Array<{ name: string; bundledTxs: number }>>
  getFioDomains(): Promise<Array<{ name: string; expiration: string; isPublic: boolean }>>
  getFee(action: 'registerFioAddress' | 'registerFioDomain'): Promise<number> // native
  getFioRequests(type: string, page: number, pageSize: number): Promise<FioRequest[]> // pages from 1; empty past the end
  fioAction<N extends keyof FioActions>(name: N, params: FioActions[N][0]): Promise<FioActions[N][1]>
}
export interface FioRequest {
  fio_request_id: number
  payee_fio_address: string // asks for the money
  payer_fio_address: string
  payer_fio_public_key: string
  content: { payee_public_address: string; amount: string; token_code: string; chain_code: string; memo: string } // whole coins
  status: string // 'sent_to_blockchain', 'rejected'; anything else is pending
  time_stamp: string
}

export type Fee = { fee: number } // native; a number, never text
export type Connection = { token_code: string; chain_code: string; public_address: string }
export interface FioActions {
  // name: [parameters, result]
  getFee: [
    {
      endPoint:
        | 'new_funds_request'
        | 'record_obt_data'
        | 'transfer_fio_address'
        | 'transfer_fio_domain'
        | 'add_bundled_transactions'
        | 'renew_fio_domain'
        | 'set_fio_domain_public'
      fioAddress: string
    },
    Fee,
  ]
  getFeeForAddPublicAddress: [{ fioAddress: string }, Fee]
  getFeeForRemovePublicAddresses: [{ fioAddress: string }, Fee]
  getFeeForCancelFundsRequest: [{ fioAddress: string }, Fee]
  getFeeForRejectFundsRequest: [{ payerFioAddress: string }, Fee]
  getPublicAddress: [{ fioAddress: string; tokenCode: string; chainCode: string }, { public_address: string }] // '' when none
  addPublicAddresses: [{ fioAddress: string; publicAddresses: Connection[]; maxFee: number }, unknown] // at most 5
  removePublicAddresses: [{ fioAddress: string; publicAddresses: Connection[]; maxFee: number }, unknown]
  requestFunds: [
    {
      payerFioAddress: string
      payeeFioAddress: string
      payerFioPublicKey?: string
      payeeTokenPublicAddress: string
      amount: string
      tokenCode: string
      chainCode: string
      memo: string
      maxFee: number
    },
    unknown,
  ]
  cancelFundsRequest: [{ fioRequestId: number; maxFee: number }, unknown]
  rejectFundsRequest: [{ fioRequestId: number; payerFioAddress: string }, unknown]
  recordObtData: [
    {
      payerFioAddress: string
      payeeFioAddress: string
      payerPublicAddress: string
      payeePublicAddress: string
      amount: string
      tokenCode: string
      chainCode: string
      obtId: string
      memo: string
      maxFee: number
      status: 'sent_to_blockchain'
      fioRequestId?: number
    },
    unknown,
  ]
  getObtData: [
    Record<string, never>,
    { obt_data_records: Array<{ payer_fio_address: string; payee_fio_address: string; content: { obt_id: string; memo: string } }> },
  ] // obt_id is the txid
  addBundledTransactions: [{ fioAddress: string; bundleSets: number; maxFee: number }, { bundledTxs?: number }]
  registerFioAddress: [{ fioAddress: string; ownerPublicKey: string }, unknown]
  registerFioDomain: [{ fio_domain: string; max_fee: number; owner_fio_public_key: string }, { expiration: string }]
  renewFioDomain: [{ fioDomain: string; maxFee: number }, { expiration: string }]
  setFioDomainVisibility: [{ fioDomain: string; isPublic: boolean; maxFee: number }, unknown]
}
