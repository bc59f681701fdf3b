import type { AddressRecord, FioAction, OwnerRecord } from './registry'
import { bundledCosts, emptyOwner, fioError, fioFees, placeOf } from './registry'
import { isFioAddress } from '../../core-shim/types/fioNames'
import type { Network } from '../network/Network'

/** What anybody can ask the network about names. */
export function makeFioNames(network: Network) {
  async function read<T extends object>(place: string): Promise<T | undefined> {
    await network.reach()
    return (await network.readRecords<T>([place]))[0]
  }
  async function needAddress(name: string): Promise<AddressRecord> {
    const record = await read<AddressRecord>(placeOf.address(name))
    if (record == null) throw fioError('FIO_ADDRESS_IS_NOT_EXIST', 'There is no such FIO address')
    return record
  }
  return {
    read,
    owner: async (owner: string): Promise<OwnerRecord> => (await read<OwnerRecord>(placeOf.owner(owner))) ?? emptyOwner(),
    /** What an address is connected to: for FIO itself its owner's key, unless another one was chosen. Refuses ordinary addresses without asking anybody. */
    async connection(fioAddress: string, chainCode: string, tokenCode: string): Promise<string | undefined> {
      if (!isFioAddress(fioAddress)) throw fioError('INVALID_FIO_ADDRESS', 'This is no FIO name')
      const { connections, owner } = await needAddress(fioAddress)
      const key = `${chainCode}:${tokenCode}`.toUpperCase()
      return connections[key] ?? (key === 'FIO:FIO' ? owner : undefined)
    },
    /** Nothing as long as the address has bundled transactions for it. */
    async fee(action: FioAction['name'], fioAddress = ''): Promise<number> {
      const cost = bundledCosts[action]
      const record = cost == null || fioAddress === '' ? undefined : await read<AddressRecord>(placeOf.address(fioAddress))
      return record != null && cost != null && record.bundledTxs >= cost ? 0 : fioFees[action]
    },
  }
}
