/*
 * Applies one FIO action to a draft of the ledger: names, connected addresses, payment requests
 * and records, and staking. applyFioAction turns the signing keys into owners; its cases then look
 * up records, check ownership where it matters, charge the fee or a name's bundle, and change the
 * records in place. A name is kept twice, as its own record and in its owner's list, and both must
 * change together. Changes begin before the last check, so a draft on which this threw must be
 * dropped.
 */
import { hexToBytes } from '@noble/hashes/utils.js'

import type { AddressRecord, DomainRecord, FioAction, PaymentRecord, RequestRecord } from './registry'
import { bundledCosts, bundleSize, emptyOwner, fioError, fioFees, hasRoom, isInForce, placeOf, renewed, sharedDomain } from './registry'
import { emptyStakes, lockedOf, rewardOf, unlockTime } from './stakes'
import { PaymentRefusedError } from '../../core-shim/types/errors'
import { isFioAddress } from '../../core-shim/types/fioNames'
import { fioForm } from '../currencies/forms/fioForm'
import { addEntry, balanceOf } from '../network/Holding'
import type { Draft } from '../network/ledgerFiles'
import type { Moment } from '../network/owners'
import { hash } from '../network/owners'

const recordsOnPage = 100
const keptActions = 20

/**
 * Only the public key is at hand, so the private half stays empty. The result is the form in which
 * records store their owner.
 */
const ownerOf = (publicKey: string) => fioForm.toAddress({ publicKey: hexToBytes(publicKey), privateKey: new Uint8Array() }, '')
const refuse = (reason: string) => new PaymentRefusedError(`The network refused this: ${reason}`)

export async function registerAddress(draft: Draft, fioAddress: string, owner: string, signers: string[], now: number) {
  const [, domain] = fioAddress.split('@')
  if (!isFioAddress(fioAddress)) throw fioError('INVALID_FIO_ADDRESS', 'This is no FIO address')
  if ((await draft.findRecord(placeOf.address(fioAddress))) != null) throw fioError('ALREADY_REGISTERED', 'This name is already registered')
  // The shared domain is open to everybody and skips the checks. Any other must be in force, and
  // public unless one of the signers owns it.
  if (domain.toLowerCase() !== sharedDomain) {
    const record = await draft.findRecord<DomainRecord>(placeOf.domain(domain))
    if (!isInForce(record, now)) throw fioError('FIO_DOMAIN_IS_NOT_EXIST', 'There is no such domain')
    if (!record.isPublic && !signers.includes(record.owner)) throw fioError('FIO_DOMAIN_IS_NOT_PUBLIC', 'This domain is not public')
  }
  const name = fioAddress.toLowerCase()
  // The owner need not be among the signers, so a name can be registered for somebody else.
  await draft.openRecord<AddressRecord>(placeOf.address(name), () => ({ owner, bundledTxs: bundleSize, connections: {} }))
  const names = await draft.openRecord(placeOf.owner(owner), emptyOwner)
  names.addresses.push(name)
}

export async function registerDomain(draft: Draft, fioDomain: string, owner: string, now: number) {
  const name = fioDomain.toLowerCase()
  if (!hasRoom(name)) throw fioError('INVALID_FIO_ADDRESS', 'This is no domain')
  const known = await draft.findRecord<DomainRecord>(placeOf.domain(name))
  // The shared domain is refused by its name, whether or not a record of it exists.
  if (name === sharedDomain || known != null) throw fioError('ALREADY_REGISTERED', 'This domain is already registered')
  await draft.openRecord<DomainRecord>(placeOf.domain(name), () => ({ owner, expires: renewed(now), isPublic: false }))
  const names = await draft.openRecord(placeOf.owner(owner), emptyOwner)
  names.domains.push(name)
}

/** Does what a payment's fee, or a name's bundled transactions, pay for. Only the key that owns a name changes it. */
export async function applyFioAction(draft: Draft, action: FioAction, fee: bigint, publicKeys: string[], { seconds, height }: Moment, txid: string) {
  // Expiry and staking reckon in milliseconds, while ledger entries take seconds.
  const now = seconds * 1000
  const signers = publicKeys.map(ownerOf)
  // The first key counts as the sender, so publicKeys must not be empty.
  const sender = await draft.openRecord(placeOf.owner(signers[0]), emptyOwner)
  // Newest first, cut to the last twenty. closeRequest later takes a request's transaction out of
  // the payee's list again.
  sender.actions = [txid, ...(sender.actions ?? [])].slice(0, keptActions)

  // Callers change the returned record directly. With isOwnerNeeded false, a signer may use
  // somebody else's name, as when asking its owner for money.
  async function needAddress(name: string, isOwnerNeeded = true): Promise<AddressRecord> {
    const record = await draft.findRecord<AddressRecord>(placeOf.address(name))
    if (record == null) throw fioError('FIO_ADDRESS_IS_NOT_EXIST', 'There is no such FIO address')
    if (isOwnerNeeded && !signers.includes(record.owner)) throw refuse('this name belongs to somebody else')
    return record
  }
  async function needDomain(name: string, isOwnerNeeded = true): Promise<DomainRecord> {
    const record = await draft.findRecord<DomainRecord>(placeOf.domain(name))
    if (record == null) throw fioError('FIO_DOMAIN_IS_NOT_EXIST', 'There is no such domain')
    if (isOwnerNeeded && !signers.includes(record.owner)) throw refuse('this domain belongs to somebody else')
    return record
  }
  /** The fee pays, or else the name's bundle. */
  function charge(payer?: AddressRecord) {
    // A sufficient fee leaves the bundle untouched. Otherwise the payer's bundle must cover the
    // whole cost; the two are never added up. Without a payer, or for an action with no bundled
    // cost, only the fee can pay.
    if (fee >= BigInt(fioFees[action.name])) return
    const cost = bundledCosts[action.name]
    if (payer == null || cost == null || payer.bundledTxs < cost) throw refuse('the fee is too low')
    payer.bundledTxs -= cost
  }
  // Sets the new status and takes the request off the payer's list of open ones. The payee's list
  // of sent requests stays; cancelling shortens it separately.
  async function closeRequest(id: number, status: string, isAllowed: (request: RequestRecord) => boolean): Promise<RequestRecord> {
    const request = await draft.findRecord<RequestRecord>(placeOf.request(id))
    if (request == null || !isAllowed(request)) throw refuse('there is no such request')
    // what was paid is paid, even if the request has been closed meanwhile
    if (request.status !== 'requested' && status !== 'sent_to_blockchain') throw refuse('this request is no longer open')
    request.status = status
    const payer = await draft.openRecord(placeOf.owner(request.payerOwner), emptyOwner)
    payer.received = payer.received.filter((other) => other !== id)
    // whoever asks for the same once more means another request
    const payee = await draft.openRecord(placeOf.owner(request.payeeOwner), emptyOwner)
    payee.actions = payee.actions?.filter((other) => other !== request.txid)
    return request
  }

  switch (action.name) {
    case 'registerFioAddress':
      charge()
      return await registerAddress(draft, action.fioAddress, action.owner, signers, now)
    case 'registerFioDomain':
      charge()
      return await registerDomain(draft, action.fioDomain, action.owner, now)
    case 'renewFioDomain': {
      // Anybody may renew a domain, whoever owns it, since the fee alone pays.
      const domain = await needDomain(action.fioDomain, false)
      charge()
      domain.expires = renewed(now, domain.expires)
      return
    }
    case 'setFioDomainVisibility': {
      const domain = await needDomain(action.fioDomain)
      charge()
      domain.isPublic = action.isPublic
      return
    }
    case 'addBundledTransactions': {
      const address = await needAddress(action.fioAddress, false)
      charge()
      address.bundledTxs += bundleSize * action.bundleSets
      return
    }
    case 'addPublicAddresses':
    case 'removePublicAddresses': {
      const address = await needAddress(action.fioAddress)
      charge(address)
      if (action.publicAddresses.length > 5) throw refuse('at most five connections at once')
      for (const { chain_code, token_code, public_address } of action.publicAddresses) {
        // Upper case makes "eth:usdt" and "ETH:USDT" one connection, so the later address replaces
        // the earlier one.
        const key = `${chain_code}:${token_code}`.toUpperCase()
        if (action.name === 'addPublicAddresses') address.connections[key] = public_address
        else if (address.connections[key] === public_address) delete address.connections[key]
      }
      return
    }
    case 'requestFunds': {
      const payee = await needAddress(action.payeeFioAddress)
      const payer = await needAddress(action.payerFioAddress, false)
      charge(payee)
      // Both names are marked for good, which later bars them from being transferred.
      payee.isUsed = payer.isUsed = true
      const counter = await draft.openRecord(placeOf.counter, () => ({ next: 1 }))
      // Ids count up from 1 for the whole ledger, not for each owner.
      const id = counter.next++
      await draft.openRecord<RequestRecord>(placeOf.request(id), () => ({
        fio_request_id: id,
        payee_fio_address: action.payeeFioAddress.toLowerCase(),
        payer_fio_address: action.payerFioAddress.toLowerCase(),
        payer_fio_public_key: payer.owner,
        content: action.content,
        status: 'requested',
        time_stamp: new Date(now).toISOString(),
        payeeOwner: payee.owner,
        payerOwner: payer.owner,
        txid,
      }))
      // The request is listed with both owners, newest first: as sent for the payee, as received
      // for the payer.
      const [asking, asked] = [await draft.openRecord(placeOf.owner(payee.owner), emptyOwner), await draft.openRecord(placeOf.owner(payer.owner), emptyOwner)]
      asking.sent.unshift(id)
      asked.received.unshift(id)
      return
    }
    case 'cancelFundsRequest': {
      const request = await closeRequest(action.fioRequestId, 'cancelled', ({ payeeOwner }) => signers.includes(payeeOwner))
      // The request has to be found first, because it holds the name whose bundle pays. The lookup
      // also demands that this name still belongs to a signer.
      charge(await needAddress(request.payee_fio_address))
      const payee = await draft.openRecord(placeOf.owner(request.payeeOwner), emptyOwner)
      payee.sent = payee.sent.filter((other) => other !== action.fioRequestId)
      return
    }
    case 'rejectFundsRequest': {
      // Only the payer may reject, just as only the payee may cancel.
      const request = await closeRequest(action.fioRequestId, 'rejected', ({ payerOwner }) => signers.includes(payerOwner))
      charge(await needAddress(request.payer_fio_address))
      return
    }
    case 'recordObtData': {
      const payer = await needAddress(action.payerFioAddress)
      const payee = await needAddress(action.payeeFioAddress, false)
      charge(payer)
      payer.isUsed = payee.isUsed = true
      // A payment can be recorded without a request. If one is named, it must have been addressed
      // to the owner of the paying name.
      if (action.fioRequestId != null) await closeRequest(action.fioRequestId, 'sent_to_blockchain', ({ payerOwner }) => payerOwner === payer.owner)
      const content = { obt_id: action.obtId, memo: action.memo }
      const record: PaymentRecord = { payer_fio_address: action.payerFioAddress, payee_fio_address: action.payeeFioAddress, content }
      // The set keeps a payment between two names of one owner from being recorded twice.
      for (const owner of new Set([payer.owner, payee.owner])) {
        const names = await draft.openRecord(placeOf.owner(owner), emptyOwner)
        // Records lie in pages of a hundred. With recordPages 0 this opens page 0, which is empty,
        // and the count becomes 1. Once page 0 holds a hundred, page 1 is opened, and the count
        // becomes 2. Counting only empty pages keeps it right for the pages between.
        let page = await draft.openRecord<PaymentRecord[]>(placeOf.records(owner, Math.max(0, names.recordPages - 1)), () => [])
        if (page.length >= recordsOnPage) page = await draft.openRecord<PaymentRecord[]>(placeOf.records(owner, names.recordPages), () => [])
        if (page.length === 0) names.recordPages += 1
        page.push(record)
      }
      return
    }
    case 'transferFioAddress': {
      const address = await needAddress(action.fioAddress)
      charge()
      // Requests hold a copy of the owner, which a transfer would leave pointing at the former
      // one.
      if (address.isUsed) throw Object.assign(refuse('this address has requests or records'), { json: { code: 500, error: { code: 3050003 } } })
      await move('addresses', action.fioAddress.toLowerCase(), address, action.to)
      // The connections are the former owner's addresses; kept, they would draw payments for the
      // new owner to the old one.
      address.connections = {}
      return
    }
    case 'transferFioDomain': {
      const domain = await needDomain(action.fioDomain)
      charge()
      // Expiry and visibility stay with the domain, and names registered under it keep their
      // owners.
      return await move('domains', action.fioDomain.toLowerCase(), domain, action.to)
    }
    case 'stakeFioTokens':
    case 'unStakeFioTokens': {
      const address = await needAddress(action.fioAddress)
      charge(address)
      const { holding } = await draft.open('fio', address.owner)
      const stakes = (holding.stakes ??= emptyStakes())
      const amount = BigInt(action.amount)
      // The user's own time counts, but at most one second past the ledger's, so a fast clock adds
      // next to nothing to the reward.
      const asked = Math.min(action.time, now + 1000) // as the user was told
      // Amounts whose waiting time is over are dropped before anything is reckoned.
      stakes.unlocking = stakes.unlocking.filter(({ until }) => until > now)
      if (action.name === 'stakeFioTokens') {
        if (balanceOf(holding, '') - lockedOf(stakes, now) < amount) throw refuse('there is not enough to stake')
        // one date for all: what was staked before brings its earnings along
        const staked = BigInt(stakes.staked)
        // The start moves forward by weight. With 100 staked for 60 days and 300 added, it becomes
        // 60 × 100 / 400 = 15 days ago, so amount times age stays the same apart from rounding. A
        // sum of zero would divide by zero and starts now instead.
        stakes.since = staked + amount === 0n ? now : now - Number((BigInt(now - stakes.since) * staked) / (staked + amount))
        stakes.staked = (staked + amount).toString()
        return
      }
      if (BigInt(stakes.staked) < amount) throw refuse('so much is not staked')
      // The reward is worked out before the stake shrinks, so rewardOf sees it as it stood.
      const reward = rewardOf(amount, stakes, asked)
      stakes.staked = (BigInt(stakes.staked) - amount).toString()
      // Amount and reward stay locked together until the waiting time ends.
      stakes.unlocking.push({ amount: (amount + reward).toString(), until: asked + unlockTime })
      if (reward > 0n)
        addEntry(holding, {
          txid: hash(`reward ${txid}`),
          asset: '',
          amount: reward.toString(),
          fee: '0',
          date: seconds,
          height: height + 1,
          received: [address.owner],
        })
    }
  }

  // The new owner is checked before anything changes, and record.owner is set last because it
  // leads to the old owner's list. The lists hold names in lower case, so callers must pass them
  // that way or the old entry stays.
  async function move(kind: 'addresses' | 'domains', name: string, record: { owner: string }, to: string) {
    if (fioForm.readAddress(to) == null) throw refuse('this is no FIO public key')
    const [from, next] = [await draft.openRecord(placeOf.owner(record.owner), emptyOwner), await draft.openRecord(placeOf.owner(to), emptyOwner)]
    from[kind] = from[kind].filter((other) => other !== name)
    next[kind].push(name)
    record.owner = to
  }
}
