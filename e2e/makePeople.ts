import type { Page } from '@playwright/test'

import { user } from './signUp'
import type { FioWalletMethods } from '../core-shim/types/otherMethods'

/** Runs the core beside the app: each has a name that leads to their bitcoin, and some of that. Gives what they can do with names to functions in the page. */
export const makePeople = (page: Page, names: string[]) =>
  page.evaluateHandle(
    async ({ names, password, pin }) => {
      const { makeBlock, makeContext, payIn } = zelkTestControl
      const context = await makeContext()
      const people: { [name: string]: { act: FioWalletMethods['fioAction']; publicAddress: string; publicKey: string } } = {}
      for (const name of names) {
        const account = await context.createAccount(name, password, pin)
        const create = (type: string, name: string) => account.createCurrencyWallet(type, { name, fiatCurrencyCode: 'iso:USD' })
        const [fio, bitcoin] = [await create('wallet:fio', 'My FIO'), await create('wallet:bitcoin', 'Savings')]
        const fioAddress = `${name}@zelk`
        const { publicKey } = fio.publicWalletInfo.keys
        await account.currencyConfig.fio.otherMethods!.buyAddressRequest!({ address: fioAddress, referralCode: 'zelk', publicKey }, true)
        const { publicAddress } = await bitcoin.getReceiveAddress()
        people[name] = { act: fio.otherMethods.fioAction!, publicAddress, publicKey }
        const publicAddresses = [{ token_code: 'BTC', chain_code: 'BTC', public_address: publicAddress }]
        await fio.otherMethods.fioAction!('addPublicAddresses', { fioAddress, publicAddresses, maxFee: 0 })
        await payIn({ pluginId: 'bitcoin', address: publicAddress, amount: '200000000' })
        await account.logout()
      }
      await makeBlock()
      return people
    },
    { names, ...user },
  )
