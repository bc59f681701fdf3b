import type { CcWalletMap, FioConnectWalletItem } from '../../state/types/fio'
import type { GuiWallet } from '../../state/types/wallets'
import { FIO_WALLET_TYPE } from '../constants'
import { getCurrencyIcon } from '../getCurrencyIcon'

/** All that a FIO address can be connected to: each wallet's own currency, then its tokens. */
export function makeConnectWallets(walletsById: { [walletId: string]: GuiWallet }, ccWalletMap: CcWalletMap): { [key: string]: FioConnectWalletItem } {
  const items: { [key: string]: FioConnectWalletItem } = {}
  for (const { currencyCode: chainCode, enabledTokens, id, metaTokens, name, receiveAddress, symbolImage, type } of Object.values(walletsById)) {
    if (type === FIO_WALLET_TYPE) continue
    const add = (currencyCode: string, icons: Pick<FioConnectWalletItem, 'symbolImage' | 'symbolImageDarkMono'>) => {
      const key = `${id}-${currencyCode}`
      const fullCurrencyCode = `${chainCode}:${currencyCode}`
      const { publicAddress } = receiveAddress
      items[key] = { key, id, publicAddress, ...icons, name, currencyCode, chainCode, fullCurrencyCode, isConnected: ccWalletMap[fullCurrencyCode] === id }
    }
    add(chainCode, { symbolImage })
    for (const code of enabledTokens) {
      const token = metaTokens.find(({ currencyCode }) => currencyCode === code)
      add(code, getCurrencyIcon(type.replace('wallet:', ''), token?.contractAddress))
    }
  }
  return items
}
