import { sprintf } from 'sprintf-js'

import { updateMostRecentWalletsSelected } from './mostRecentWallets'
import { refreshReceiveAddressRequest } from './refreshReceiveAddressRequest'
import { updateWalletsRequest } from './updateWalletsRequest'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { makeCreateWalletType } from '../../helpers/createWalletTypes'
import { getSupportedFiats } from '../../helpers/fiat'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { CREATE_WALLET_ACCOUNT_SELECT, CREATE_WALLET_ACCOUNT_SETUP } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** `recheckActivation`: also asks again for a selected wallet whether its account is paid for. */
export const selectWallet =
  (walletId: string, currencyCode: string, recheckActivation = false): ThunkAction<void> =>
  (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const wallet = account.currencyWallets[walletId]
    if (wallet == null) return
    if (wallet.paused) wallet.changePaused(false).catch(showError)
    void dispatch(updateMostRecentWalletsSelected(walletId, currencyCode))

    const isSelected = () => {
      const { wallets } = getState().ui
      return isHere() && wallets.selectedWalletId === walletId && wallets.selectedCurrencyCode === currencyCode
    }
    if (getSpecialCurrencyInfo(wallet.currencyInfo.pluginId).isAccountActivationRequired) {
      if (recheckActivation || !isSelected()) void dispatch(selectActivated(wallet))
      return
    }
    if (isSelected()) return
    dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId, currencyCode } })
    wallet.getReceiveAddress({ currencyCode }).then(
      (receiveAddress) => isSelected() && dispatch({ type: 'NEW_RECEIVE_ADDRESS', data: { receiveAddress } }),
      (error) => isSelected() && showError(error),
    )
  }

/** A wallet without an address waits for the payment that opens its account. */
const selectActivated =
  (wallet: ZelkCurrencyWallet): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { currencyCode } = wallet.currencyInfo
    const { isHere } = holdAccount(getState)
    const scene = holdScene()
    const { selectedWalletId, selectedCurrencyCode } = getState().ui.wallets
    const { publicAddress } = await wallet.getReceiveAddress()
    const { wallets } = getState().ui
    if (!isHere() || wallets.selectedWalletId !== selectedWalletId || wallets.selectedCurrencyCode !== selectedCurrencyCode) return

    if (publicAddress !== '') {
      dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: wallet.id, currencyCode } })
      return
    }
    void dispatch(updateWalletsRequest())
    if (!scene.isInFront()) return
    const fiat = wallet.fiatCurrencyCode.replace('iso:', '')
    const choice = {
      selectedWalletType: makeCreateWalletType(wallet.currencyInfo),
      selectedFiat: getSupportedFiats().find(({ value }) => value === fiat) ?? { label: fiat, value: fiat },
      existingWalletId: wallet.id,
    }
    if (getSpecialCurrencyInfo(wallet.currencyInfo.pluginId).skipAccountNameValidation) {
      scene.push(CREATE_WALLET_ACCOUNT_SELECT, { ...choice, accountName: wallet.name ?? '' })
    } else {
      scene.push(CREATE_WALLET_ACCOUNT_SETUP, { ...choice, accountHandle: '' })
    }
    void OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok } }}
        message={sprintf(strings.create_wallet_account_unfinished_activation_message, currencyCode)}
        title={strings.create_wallet_account_unfinished_activation_title}
      />
    ))
  }

export const selectWalletFromModal =
  (walletId: string, currencyCode: string): ThunkAction<void> =>
  (dispatch) => {
    dispatch(selectWallet(walletId, currencyCode))
    void dispatch(refreshReceiveAddressRequest(walletId))
  }
