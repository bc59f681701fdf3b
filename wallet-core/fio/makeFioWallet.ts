import { makeFioNames } from './makeFioNames'
import type { AddressRecord, DomainRecord, FioAction, PaymentRecord, RequestRecord } from './registry'
import { bundleSize, fioFees, placeOf, renewed } from './registry'
import type { Fee, FioActions, FioRequest, FioWalletMethods } from '../../core-shim/types/otherMethods'
import { makeMark, readSignedPayment, signPayment, writePayment } from '../network/payment'
import type { Payment } from '../network/payment'
import { readFunds } from '../wallets/readFunds'
import type { WalletParts } from '../wallets/WalletParts'

interface Terms {
  /** The FIO address whose bundled transactions may cover the fee. */
  payer?: string
  maxFee?: number
  nameOwner?: string
}
type Handlers = { [Name in keyof FioActions]: (params: FioActions[Name][0]) => Promise<FioActions[Name][1]> }

const endPoints: { [endPoint in FioActions['getFee'][0]['endPoint']]: FioAction['name'] } = {
  new_funds_request: 'requestFunds',
  record_obt_data: 'recordObtData',
  transfer_fio_address: 'transferFioAddress',
  transfer_fio_domain: 'transferFioDomain',
  add_bundled_transactions: 'addBundledTransactions',
  renew_fio_domain: 'renewFioDomain',
  set_fio_domain_public: 'setFioDomainVisibility',
}

/** What the network hasn't confirmed, by what it changes. For all wallets, even after a new login: another try may pay from another one. */
const unanswered = new Map<string, { purpose: string; signer: string; txid: string }>()

/** Two actions that change the same undo each other. */
function subjectOf(action: FioAction): string {
  if (action.name === 'setFioDomainVisibility') return `visibility of ${action.fioDomain}`
  if (action.name === 'addPublicAddresses' || action.name === 'removePublicAddresses') return `connections of ${action.fioAddress}`
  return JSON.stringify(action)
}

/** The names of a wallet, and what it does with them. */
export function makeFioWallet(parts: WalletParts): FioWalletMethods {
  const { keys, owner, setup } = parts
  const { findKeys, io, network } = setup
  const names = makeFioNames(network)
  const home = owner.address

  /** Fee and purpose are one change of the ledger. What the payer's bundled transactions cover needs no payment. */
  async function sign(action: FioAction, { payer, maxFee = Infinity, nameOwner = home }: Terms): Promise<string> {
    const fee = await names.fee(action.name, payer)
    if (fee > maxFee) throw new Error('Fee exceeds supplied maximum')
    const ownerKeys = nameOwner === home ? undefined : findKeys?.(nameOwner)
    const signers = [keys, ...(ownerKeys == null ? [] : [ownerKeys])]
    const from: Payment['from'] = []
    if (fee > 0) {
      const funds = await readFunds(parts)
      funds.check(parts.assets.own, 0n, BigInt(fee))
      from.push({ address: funds.address, nonce: funds.nonce, amount: String(fee) })
    }
    const payment = { chain: 'fio', asset: '', fee: String(fee), from, to: [], action, mark: makeMark(io), consents: signers.length - from.length }
    return signPayment(writePayment(payment), signers)
  }

  async function act(action: FioAction, terms: Terms = {}) {
    const [purpose, subject] = [JSON.stringify(action), subjectOf(action)]
    await io.withLock(`fio ${home}`, async () => {
      const last = unanswered.get(subject)
      // where only the answer was lost, another try would do and pay it again
      const isDone = last?.purpose === purpose && (await names.owner(last.signer)).actions?.includes(last.txid)
      if (!isDone) {
        const signed = await sign(action, terms)
        unanswered.set(subject, { purpose, signer: home, txid: readSignedPayment(signed).txid })
        await network.send(signed)
      }
      unanswered.delete(subject)
    })
  }
  const feeOf = async (action: FioAction['name'], fioAddress: string): Promise<Fee> => ({ fee: await names.fee(action, fioAddress) })
  const look = async <T extends object>(place: string) => (await network.readRecords<T>([place]))[0]
  /** Reads what a paid action has changed. Should that fail, what was expected is answered: an error would have the user pay again. */
  const readResult = async <T extends object>(place: string, expected: T): Promise<T> => (await look<T>(place).catch(() => undefined)) ?? expected
  async function readExpiration(domain: string, expected: number) {
    const { expires } = await readResult(placeOf.domain(domain), { expires: expected })
    return { expiration: new Date(expires).toISOString() }
  }

  const handlers: Handlers = {
    getFee: ({ endPoint, fioAddress }) => feeOf(endPoints[endPoint], fioAddress),
    getFeeForAddPublicAddress: ({ fioAddress }) => feeOf('addPublicAddresses', fioAddress),
    getFeeForRemovePublicAddresses: ({ fioAddress }) => feeOf('removePublicAddresses', fioAddress),
    getFeeForCancelFundsRequest: ({ fioAddress }) => feeOf('cancelFundsRequest', fioAddress),
    getFeeForRejectFundsRequest: ({ payerFioAddress }) => feeOf('rejectFundsRequest', payerFioAddress),
    getPublicAddress: async ({ fioAddress, tokenCode, chainCode }) => ({ public_address: (await names.connection(fioAddress, chainCode, tokenCode)) ?? '' }),
    addPublicAddresses: ({ fioAddress, publicAddresses, maxFee }) =>
      act({ name: 'addPublicAddresses', fioAddress, publicAddresses }, { payer: fioAddress, maxFee }),
    removePublicAddresses: ({ fioAddress, publicAddresses, maxFee }) =>
      act({ name: 'removePublicAddresses', fioAddress, publicAddresses }, { payer: fioAddress, maxFee }),
    async requestFunds({ payerFioAddress, payeeFioAddress, payeeTokenPublicAddress, amount, tokenCode, chainCode, memo, maxFee }) {
      const content = { payee_public_address: payeeTokenPublicAddress, amount, token_code: tokenCode, chain_code: chainCode, memo }
      try {
        await act({ name: 'requestFunds', payerFioAddress, payeeFioAddress, content }, { payer: payeeFioAddress, maxFee })
      } catch (error) {
        throw Object.assign(error as Error, { json: { fields: [{ error: (error as Error).message }] } })
      }
    },
    cancelFundsRequest: async ({ fioRequestId, maxFee }) => {
      const request = await names.read<RequestRecord>(placeOf.request(fioRequestId))
      await act({ name: 'cancelFundsRequest', fioRequestId }, { payer: request?.payee_fio_address, maxFee })
    },
    // nobody is told of a fee for this
    rejectFundsRequest: ({ fioRequestId, payerFioAddress }) => act({ name: 'rejectFundsRequest', fioRequestId }, { payer: payerFioAddress, maxFee: 0 }),
    recordObtData: ({ payerFioAddress, payeeFioAddress, obtId, memo, maxFee, fioRequestId }) =>
      act({ name: 'recordObtData', payerFioAddress, payeeFioAddress, obtId, memo, fioRequestId }, { payer: payerFioAddress, maxFee }),
    async getObtData() {
      const { recordPages } = await names.owner(home)
      const pages = await network.readRecords<PaymentRecord[]>(Array.from({ length: recordPages }, (_, page) => placeOf.records(home, page)))
      return { obt_data_records: pages.flatMap((page) => page ?? []) }
    },
    async addBundledTransactions({ fioAddress, bundleSets, maxFee }) {
      const known = await look<AddressRecord>(placeOf.address(fioAddress))
      await act({ name: 'addBundledTransactions', fioAddress, bundleSets }, { maxFee })
      const expected = (known?.bundledTxs ?? 0) + bundleSets * bundleSize
      const { bundledTxs } = await readResult(placeOf.address(fioAddress), { bundledTxs: expected })
      return { bundledTxs }
    },
    registerFioAddress: ({ fioAddress, ownerPublicKey }) => act({ name: 'registerFioAddress', fioAddress, owner: ownerPublicKey }),
    async registerFioDomain({ fio_domain: fioDomain, max_fee: maxFee, owner_fio_public_key: domainOwner }) {
      await act({ name: 'registerFioDomain', fioDomain, owner: domainOwner }, { maxFee })
      return await readExpiration(fioDomain, renewed(io.now()))
    },
    async renewFioDomain({ fioDomain, maxFee }) {
      const known = await look<DomainRecord>(placeOf.domain(fioDomain))
      await act({ name: 'renewFioDomain', fioDomain }, { maxFee })
      return await readExpiration(fioDomain, renewed(io.now(), known?.expires))
    },
    async setFioDomainVisibility({ fioDomain, isPublic, maxFee }) {
      const domain = await names.read<DomainRecord>(placeOf.domain(fioDomain))
      await act({ name: 'setFioDomainVisibility', fioDomain, isPublic }, { maxFee, nameOwner: domain?.owner })
    },
  }

  return {
    getFioAddressNames: async () => (await names.owner(home)).addresses,
    async getFioAddresses() {
      const { addresses } = await names.owner(home)
      const records = await network.readRecords<{ bundledTxs: number }>(addresses.map(placeOf.address))
      return addresses.map((name, i) => ({ name, bundledTxs: records[i]?.bundledTxs ?? 0 }))
    },
    async getFioDomains() {
      const { domains } = await names.owner(home)
      const records = await network.readRecords<{ expires: number; isPublic: boolean }>(domains.map(placeOf.domain))
      return domains.map((name, i) => ({ name, expiration: new Date(records[i]?.expires ?? 0).toISOString(), isPublic: records[i]?.isPublic ?? false }))
    },
    getFee: async (action) => fioFees[action],
    async getFioRequests(type, page, pageSize) {
      const { received, sent } = await names.owner(home)
      const ids = (type === 'PENDING' ? received : sent).slice((page - 1) * pageSize, page * pageSize)
      const records = await network.readRecords<RequestRecord>(ids.map(placeOf.request))
      return records.flatMap((record): FioRequest[] => {
        if (record == null) return []
        const { payeeOwner, payerOwner, txid, ...request } = record
        return [request]
      })
    },
    fioAction: (name, params) => handlers[name](params as never) as never,
  }
}
