import { sprintf } from 'sprintf-js'

import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { zeroString } from '../../helpers/amounts'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { EXCHANGE_SCENE } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import { selectWalletForExchange } from '../exchange/selectWalletForExchange'
import { openBuyPartners } from '../partners/openBuyPartners'

const offeredIds = new Set<string>()

/** Offers once in each run of the app to fill a wallet that has nothing to send. */
export const checkAndShowGetCryptoModal =
  (walletId?: string, currencyCode?: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { selectedCurrencyCode, selectedWalletId } = getState().ui.wallets
    const wallet = account.currencyWallets[walletId ?? selectedWalletId]
    const code = currencyCode ?? selectedCurrencyCode
    // until it is in step with the network, nobody knows that it is empty
    if (wallet == null || wallet.syncRatio < 1 || !zeroString(wallet.balances[code]) || offeredIds.has(wallet.id)) return
    offeredIds.add(wallet.id)
    const isForSale = getSpecialCurrencyInfo(wallet.currencyInfo.pluginId).displayBuyCrypto
    const buy = { label: sprintf(strings.buy_crypto_modal_buy_action, code), type: 'primary' as const }
    const others = { exchange: { label: strings.buy_crypto_modal_exchange, type: 'primary' as const }, decline: { label: strings.buy_crypto_decline } }
    const answer = await OverlayHost.show<'buy' | 'exchange' | 'decline' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={isForSale ? { buy, ...others } : (others as typeof others & { buy: typeof buy })}
        message={isForSale ? sprintf(strings.buy_crypto_modal_message, code, code, code) : sprintf(strings.exchange_crypto_modal_message, code, code)}
        title={strings.buy_crypto_modal_title}
      />
    ))
    if (answer == null || answer === 'decline' || !isHere()) return
    OverlayHost.clear() // the send scene may have opened its scanner
    if (answer === 'buy') return openBuyPartners()
    dispatch(selectWalletForExchange(wallet.id, code, 'to'))
    Actions.jump(EXCHANGE_SCENE)
  }
