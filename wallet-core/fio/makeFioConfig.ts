import { registerAddress } from './applyFioAction'
import { makeFioNames } from './makeFioNames'
import type { DomainRecord } from './registry'
import { fioError, fioFees, hasRoom, isInForce, placeOf, sharedDomain } from './registry'
import { stakingReturn } from './stakes'
import type { FioConfigMethods } from '../../core-shim/types/currencyConfig'
import { isFioAddress, isFioDomain } from '../../core-shim/types/fioNames'
import { toCoins } from '../currencies/amounts'
import { currencyPlugins } from '../currencies/plugins'
import type { CoreIo } from '../io'
import type { Network } from '../network/Network'
import { exchange } from '../swaps/exchangeRate'
import { makeDepositAddress } from '../swaps/makeDepositAddress'

const payingCurrencies = ['bitcoin', 'bitcoincash', 'ethereum', 'litecoin', 'dash', 'dogecoin']

// other currencies have a method of this name too, with another answer
type Methods = Omit<FioConfigMethods, 'validateAccount'> & { validateAccount(name: string, isDomain?: boolean): Promise<any> }

/** Names as an account sees them: what is free, what they cost, whom they lead to. */
export function makeFioConfig(network: Network, io: CoreIo, accountId: string): Methods {
  const names = makeFioNames(network)
  const { defaultSettings = {} } = currencyPlugins.fio.currencyInfo
  const hasFreeAddress = async () => (await names.read(placeOf.freeAddress(accountId))) != null
  const isTaken = async (name: string) => {
    const isAddress = name.includes('@')
    if (!isAddress && name.toLowerCase() === sharedDomain) return true
    return (await names.read(isAddress ? placeOf.address(name) : placeOf.domain(name))) != null
  }
  /** As a new address finds it. */
  async function findDomain(name: string): Promise<Pick<DomainRecord, 'isPublic'> | undefined> {
    if (name.toLowerCase() === sharedDomain) return { isPublic: true }
    const record = await names.read<DomainRecord>(placeOf.domain(name))
    return isInForce(record, io.now()) ? record : undefined
  }
  async function isDomainPublic(domain: string): Promise<boolean> {
    const found = await findDomain(domain)
    if (found == null) throw fioError('FIO_DOMAIN_IS_NOT_EXIST', 'There is no such domain')
    return found.isPublic
  }

  return {
    isFioAddressValid: async (text) => isFioAddress(text),
    doesAccountExist: isTaken,
    isDomainPublic,
    async getConnectedPublicAddress(fioAddress, chainCode, tokenCode) {
      const publicAddress = await names.connection(fioAddress, chainCode, tokenCode)
      if (publicAddress == null) throw fioError('FIO_ADDRESS_IS_NOT_LINKED', `This address isn't connected to ${tokenCode}`)
      return { public_address: publicAddress }
    },
    async getDomains(referralCode) {
      await network.reach()
      return [{ domain: sharedDomain, free: referralCode !== defaultSettings.freeAddressRef && !(await hasFreeAddress()) }]
    },
    async validateAccount(name, isDomain = false) {
      if (!(isDomain ? isFioDomain(name) : isFioAddress(name))) throw fioError('INVALID_FIO_ADDRESS', 'This name has characters that names may not have')
      if (isDomain) return hasRoom(name) && !(await isTaken(name))
      const [domain, isRegistered] = await Promise.all([findDomain(name.split('@')[1]), isTaken(name)])
      return domain != null && !isRegistered
    },

    async buyAddressRequest({ address, publicKey }, isFree = false) {
      if (await isTaken(address)) throw fioError('ALREADY_REGISTERED', 'This name is already registered')
      if (isFree) {
        if (!address.endsWith(`@${sharedDomain}`) || (await hasFreeAddress())) {
          return { error: 'You already have a free address on this domain', errorCode: 'ONE_FREE_ADDRESS_PER_DOMAIN_ERROR', code: 400 }
        }
        await network.change(async (draft) => {
          await draft.openRecord(placeOf.freeAddress(accountId), () => ({ address }))
          await registerAddress(draft, address, publicKey, [publicKey], io.now())
        })
        return { success: { charge: { pricing: {}, addresses: {} } } }
      }

      const [, domain] = address.split('@')
      if (domain == null && !hasRoom(address)) throw fioError('INVALID_FIO_ADDRESS', 'No address fits on this domain')
      if (domain != null && !(await isDomainPublic(domain))) throw fioError('FIO_DOMAIN_IS_NOT_PUBLIC', 'This domain is not public')
      const price = BigInt(fioFees[address.includes('@') ? 'registerFioAddress' : 'registerFioDomain'])
      const charge: { pricing: { [key: string]: { amount: string; currency: string } }; addresses: { [key: string]: string } } = { pricing: {}, addresses: {} }
      for (const pluginId of payingCurrencies) {
        const payer = currencyPlugins[pluginId]
        const { code, digits } = payer
        const native = exchange(price, { priceCode: 'FIO', digits: 9 }, { priceCode: code, digits }, io.now(), true)
        const deposit = makeDepositAddress(payer, io.random)
        await network.placeOrder(pluginId, deposit, { price: native.toString(), fioName: address, ownerAddress: publicKey })
        charge.pricing[pluginId] = { amount: toCoins(native.toString(), digits), currency: code }
        charge.addresses[pluginId] = deposit
      }
      return { success: { charge } }
    },
    getStakeEstReturn: async () => stakingReturn,
  }
}
