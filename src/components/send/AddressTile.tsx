import type { ReactNode, Ref } from 'react'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AddressModal } from './AddressModal'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { clipboard } from '../../../platform/clipboard'
import { copiedElsewhere } from '../../../platform/copiedElsewhere'
import { PressShield } from '../../../ui-kit/PressShield'
import { addressWarnings } from '../../actions/send/addressWarnings'
import { makeLookUp } from '../../actions/send/makeLookUp'
import { payInvoice } from '../../actions/send/payInvoice'
import { makeTurns } from '../../helpers/async'
import { BitPayError } from '../../helpers/errors'
import { resolveFioAddress } from '../../helpers/fio/fioNames'
import { parseDeepLink } from '../../helpers/parseDeepLink'
import { strings } from '../../locales/strings'
import { useSelector, useStore } from '../../state/hooks'
import { getGuiMakeSpendInfo } from '../../state/selectors/sendConfirmation'
import { ScanModal } from '../scan/ScanModal'
import { IconLabelButton } from '../themed/IconLabelButton'
import { showError } from '../themed/showError'
import { Tile } from '../themed/Tile'
import { useOwnModals } from '../themed/useOwnModals'
import { ZelkText } from '../themed/ZelkText'

export interface AddressTileRef {
  /** Takes a text as if the user had entered it. */
  onChangeAddress: (text: string) => Promise<void>
}

/** The name that the user gave instead of an address. */
export interface FioInfo {
  fioAddress?: string
  isSendUsingFioAddress: boolean
}

interface Props {
  /** Stands in place of the recipient's address. */
  children?: ReactNode
  addressTileRef?: Ref<AddressTileRef>
  coreWallet: ZelkCurrencyWallet
  currencyCode: string
  isCameraOpen: boolean
  lockInputs: boolean
  /** '' while there is none. */
  recipientAddress: string
  title: string
  onChangeAddress: (fioInfo: FioInfo, parsedUri: ZelkParsedUri) => void
  resetSendTransaction: () => void
}

function explainRefusal(text: string, { currencyInfo }: ZelkCurrencyWallet): Error | string {
  if (currencyInfo.defaultSettings?.otherSettings?.ercTokenStandard === 'ERC20' && isInvoice(text)) {
    return new BitPayError('CurrencyNotSupported', { text: currencyInfo.currencyCode })
  }
  return `${strings.scan_invalid_address_error_title} ${strings.scan_invalid_address_error_description}`
}
function isInvoice(text: string): boolean {
  try {
    return parseDeepLink(text).type === 'bitPay'
  } catch {
    return false
  }
}

type TextSource = () => Promise<string | undefined> | string

/** The recipient of a payment, or the ways to enter one. */
export function AddressTile({ addressTileRef, children, coreWallet, currencyCode, isCameraOpen, lockInputs, recipientAddress, title, ...callbacks }: Props) {
  const fioToAddress = useSelector((state) => getGuiMakeSpendInfo(state).fioAddress)
  const fioPlugin = useSelector(({ core }) => core.account.currencyConfig.fio)
  const { dispatch, getState } = useStore()
  const ask = useOwnModals()
  const [clipboardText, setClipboardText] = useState('')
  const [loading, setLoading] = useState(false)
  const [takeTurn] = useState(makeTurns)
  const newestCheck = useRef<Promise<string>>(undefined)

  async function readPayable(): Promise<string> {
    try {
      const text = await clipboard.getText()
      await coreWallet.parseUri(text, currencyCode)
      return text
    } catch {
      return '' // nothing to offer
    }
  }
  /** Offers to paste what this wallet can pay to. The system may ask the user first, who needs the other buttons meanwhile. */
  async function checkClipboard() {
    const check = (newestCheck.current = readPayable())
    const payable = await check
    if (newestCheck.current === check) setClipboardText(payable)
  }

  async function enter(getText: TextSource) {
    const isNewest = takeTurn()
    try {
      const text = await getText()
      if (!text || !isNewest()) return
      setLoading(true)
      const payee = await resolveFioAddress(fioPlugin, text, coreWallet, currencyCode)
      if (!isNewest()) return
      const parsedUri = await coreWallet.parseUri(payee.text, currencyCode).catch(() => undefined)
      if (!isNewest()) return
      setLoading(false)
      if (parsedUri == null) return showError(explainRefusal(text, coreWallet))
      if (!(await addressWarnings(parsedUri, currencyCode, ask)) || !isNewest()) return
      if (parsedUri.paymentProtocolURL != null && !parsedUri.publicAddress) {
        setLoading(true)
        return await dispatch(payInvoice(parsedUri, coreWallet, makeLookUp(getState, isNewest, ask)))
      }
      if (!parsedUri.publicAddress) return showError(strings.scan_invalid_address_error_title)
      callbacks.onChangeAddress({ fioAddress: payee.fioAddress, isSendUsingFioAddress: payee.fioAddress != null }, parsedUri)
    } catch (error) {
      if (isNewest()) showError(error)
    } finally {
      if (isNewest()) setLoading(false)
    }
  }
  const scan = () => enter(() => ask<string>((bridge) => <ScanModal bridge={bridge} title={strings.scan_qr_label} />))
  const type = () => enter(() => ask<string>((bridge) => <AddressModal bridge={bridge} currencyCode={currencyCode} title={strings.scan_address_modal_title} />))
  const paste = () => enter(() => newestCheck.current ?? '') // whoever has just come back may have copied another text

  useImperativeHandle(addressTileRef, () => ({ onChangeAddress: (text) => enter(() => text) }))

  const hasRecipient = recipientAddress !== ''
  // an iPhone asks its user before each look
  const look = useEffectEvent(() => {
    if (!hasRecipient) void checkClipboard()
  })
  useEffect(() => {
    const timer = setTimeout(() => look()) // a payment that opens with its recipient has it by then
    const stopWatching = copiedElsewhere.watch(() => look())
    return () => {
      clearTimeout(timer)
      // what was entered or copied for another wallet doesn't count for this one
      newestCheck.current = undefined
      takeTurn()
      setClipboardText('')
      setLoading(false)
      stopWatching()
    }
  }, [coreWallet, currencyCode, takeTurn])

  const openCamera = useEffectEvent(scan)
  useEffect(() => {
    // eslint-disable-next-line react-hooks/set-state-in-effect -- nothing is set before the scanner closes
    if (isCameraOpen) void openCamera()
  }, [isCameraOpen])

  const handleTilePress = () => {
    if (lockInputs || !hasRecipient) return
    void checkClipboard()
    callbacks.resetSendTransaction()
  }
  const idleType = hasRecipient && !lockInputs ? 'touchable' : 'static'
  return (
    <View>
      <Tile title={title} type={loading ? 'loading' : idleType} onPress={handleTilePress}>
        {hasRecipient ? (
          (children ?? (
            <ZelkText allowFontScaling={false} numberOfLines={3}>
              {fioToAddress ? `${fioToAddress}\n` : null}
              {recipientAddress}
            </ZelkText>
          ))
        ) : (
          <View style={styles.buttons}>
            <IconLabelButton icon="create-outline" label={strings.enter_as_in_enter_address_with_keyboard} style={styles.button} onPress={type} />
            <IconLabelButton icon="expand-outline" label={strings.scan_as_in_scan_barcode} style={styles.button} onPress={scan} />
            {clipboardText === '' ? null : <IconLabelButton icon="clipboard-outline" label={strings.string_paste} style={styles.button} onPress={paste} />}
          </View>
        )}
      </Tile>
      <PressShield key={String(hasRecipient)} />
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row' },
  button: { flex: 1 },
})
