import type { Page } from '@playwright/test'

import { user } from './signUp'

/** Runs the core beside the app: each has a name that leads to their bitcoin, and some of that. */
export const makePeople = (page: Page, names: string[]) =>
  page.evaluate(
    async ({ names, password, pin }) => {
      const { makeBlock, makeContext, payIn } = zelkTestControl
      const context = await makeContext()
      for (const name of names) {
        const account = await context.createAccount(name, password, pin)
        const create = (type: string, name: string) => account.createCurrencyWallet(type, { name, fiatCurrencyCode: 'iso:USD' })
        const [fio, bitcoin] = [await create('wallet:fio', 'My FIO'), await create('wallet:bitcoin', 'Savings')]
        const fioAddress = `${name}@zelk`
        const { publicKey } = fio.publicWalletInfo.keys
        await account.currencyConfig.fio.otherMethods!.buyAddressRequest!({ address: fioAddress, referralCode: 'zelk', publicKey }, true)
        const { publicAddress } = await bitcoin.getReceiveAddress()
        const publicAddresses = [{ token_code: 'BTC', chain_code: 'BTC', public_address: publicAddress }]
        await fio.otherMethods.fioAction!('addPublicAddresses', { fioAddress, publicAddresses, maxFee: 0 })
        await payIn({ pluginId: 'bitcoin', address: publicAddress, amount: '200000000' })
        await account.logout()
      }
      await makeBlock()
    },
    { names, ...user },
  )
