import type { LookUp } from './makeLookUp'
import { refuseExpired, stopExpired } from './refuseExpired'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { isProcessorInvoice } from '../../helpers/merchants'
import { strings } from '../../locales/strings'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'

/** What another merchant's payment request asks for, or nothing once the user has read that it can't be paid. One for 0 leaves the amount to the payer. */
export async function paymentProtocolUriReceived(
  { paymentProtocolURL }: ZelkParsedUri,
  wallet: ZelkCurrencyWallet,
  wait: LookUp['wait'],
): Promise<GuiMakeSpendInfo | undefined> {
  try {
    if (paymentProtocolURL == null) throw new Error('no address to ask at')
    const paymentProtocolInfo = await wait(wallet.getPaymentProtocolInfo(paymentProtocolURL))
    if (paymentProtocolInfo == null) return
    const { domain, expires, memo, nativeAmount, spendTargets } = paymentProtocolInfo
    if (refuseExpired(expires)) return
    const isOpen = spendTargets.length === 1 && nativeAmount === '0'
    const name = isProcessorInvoice(`https://${domain}`) ? memo.split(' for merchant ').at(1) : domain
    return {
      lockInputs: !isOpen,
      networkFeeOption: 'standard',
      metadata: { name, notes: memo },
      nativeAmount: isOpen ? '' : nativeAmount,
      spendTargets: isOpen ? [{ ...spendTargets[0], nativeAmount: '' }] : spendTargets,
      otherParams: { paymentProtocolInfo },
      beforeTransaction: stopExpired(expires),
    }
  } catch (error) {
    console.log('error', String(error))
    await OverlayHost.show<'ok' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok } }}
        message={strings.scan_invalid_address_error_description}
        title={strings.scan_invalid_address_error_title}
      />
    ))
  }
}
