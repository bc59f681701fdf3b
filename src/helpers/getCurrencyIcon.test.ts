import { existsSync } from 'node:fs'

import { getCurrencyIcon } from './getCurrencyIcon'
import { currencyPlugins } from '../../wallet-core/currencies/plugins'

test('addresses icons by plug-in and contract', () => {
  expect(getCurrencyIcon('Bitcoin')).toEqual({
    symbolImage: '/currencyIcons/bitcoin/bitcoin.png',
    symbolImageDarkMono: '/currencyIcons/bitcoin/bitcoin_dark.png',
  })
  expect(getCurrencyIcon('ethereum', '0xA0b8').symbolImage).toBe('/currencyIcons/ethereum/a0b8.png')
})

test('every currency and token has its pictures: tools/drawIcons.mjs makes them', () => {
  const currencies = Object.values(currencyPlugins).flatMap(({ currencyInfo: { metaTokens, pluginId } }) => [
    getCurrencyIcon(pluginId),
    ...metaTokens.map((token) => getCurrencyIcon(pluginId, token.contractAddress)),
  ])
  const files = currencies.flatMap((icon) => Object.values(icon))
  expect(files.length).toBeGreaterThan(76)
  expect(files.filter((file) => !existsSync(`public${file}`))).toEqual([])
})
