import { sprintf } from 'sprintf-js'

import { links } from '../../../platform/links'
import { showSystemAlert } from '../../../platform/systemAlert'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { snooze } from '../../helpers/async'
import { cutToLine } from '../../helpers/text'
import { STILL_LOADING } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { getSelectedCurrencyWallet } from '../../state/selectors/wallets'
import type { ThunkAction } from '../../state/thunk'
import type { DeepLink } from '../../state/types/DeepLink'

// By the excluded schemes a page could run in the app's own place. In a host, a browser takes "\" for "/" and skips line breaks: another one than shown would open.
const isAppAddress = (uri: string) => /^(?!(javascript|data|vbscript|blob|file|about|intent):)[a-z][a-z\d+.-]*:\/\/[^/?#\\\s]+([/?#]|$)/i.test(uri)

const hostOf = (uri: string) => /:\/\/(?:[^/?#]*@)?([^/?#]*)/.exec(uri)![1]

function addAddress(uri: string, address: string): string {
  const [, page, hash] = /^([^#]*)(.*)$/s.exec(uri)!
  return `${page}${page.includes('?') ? '&' : '?'}address=${encodeURIComponent(address)}${hash}`
}

/** Offers to hand the selected wallet's address to the app that asks for one. */
export const doRequestAddress =
  ({ currencyName, sourceName = '', successUri = '' }: Extract<DeepLink, { type: 'returnAddress' }>): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const wallet = getSelectedCurrencyWallet(getState())
    if (!isAppAddress(successUri)) throw new SyntaxError('Unknown deep link format')
    dispatch({ type: 'DISABLE_SCAN' })
    try {
      if (wallet?.currencyInfo.pluginId !== currencyName) {
        await snooze(500)
        if (isHere()) await showSystemAlert(strings.currency_mismatch_popup_title, sprintf(strings.currency_mismatch_popup_body, currencyName, currencyName))
        return
      }
      const { publicAddress } = await wallet.getReceiveAddress()
      if (publicAddress === '') throw new Error(STILL_LOADING)
      await snooze(1000)
      if (!isHere()) return
      const answer = await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
        <ButtonsModal
          bridge={bridge}
          buttons={{ confirm: { label: strings.request_crypto_address_modal_send_address_button }, cancel: { label: strings.string_cancel_cap } }}
          message={`${sprintf(strings.request_crypto_address_modal_body, cutToLine(sourceName), currencyName)}\n\n ${hostOf(successUri)}`}
          title={strings.request_crypto_address_modal_title}
        />
      ))
      if (answer === 'confirm' && isHere())
        links.open(addAddress(successUri, publicAddress)).catch((error: unknown) => console.log('No app took the address', String(error)))
    } finally {
      dispatch({ type: 'ENABLE_SCAN' })
    }
  }
