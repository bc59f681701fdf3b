import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator } from 'react-native'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FIO_STR } from '../../helpers/constants'
import { translateError } from '../../helpers/errors'
import { coinsOf } from '../../helpers/filters'
import { formatFio } from '../../helpers/fio/registrationPrice'
import { formatNumber } from '../../helpers/numberFormat'
import { getAvailableBalance } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { useDispatch, useSelector } from '../../state/hooks'
import { runOnce, useEnd, useIsRunning } from '../../state/runningActions'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { MainButton } from '../themed/MainButton'
import { OverlayHost } from '../themed/OverlayHost'
import { showError } from '../themed/showError'
import { showToast } from '../themed/showToast'
import { Slider } from '../themed/Slider'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'
import { WalletListModal } from '../wallets/WalletListModal'

interface CommonProps {
  /** Pays, unless the user picks another. */
  fioWallet: ZelkCurrencyWallet
  getOperationFee: (wallet: ZelkCurrencyWallet) => Promise<number>
  title?: string
  showPaymentWalletPicker?: boolean
  cancelOperation: () => void
}
interface Operation<Result> {
  /** What is done, and to which FIO name. While it runs, nobody begins it again, here or elsewhere. */
  name: string
  onSubmit: (wallet: ZelkCurrencyWallet, fee: number) => Promise<Result>
  /** Runs in every open `FioActionSubmit` with that name. */
  onSuccess?: (result: Result) => void
  successMessage?: string
}
interface HandOver {
  /** Takes the fee to where the operation is confirmed, in place of the slider. Wanted until the user cancels. */
  goTo: (params: { fee: number }, isWanted: () => boolean) => void
}

/** What an operation on a FIO name costs, and the slider that runs it. */
export function FioActionSubmit<Result>(props: CommonProps & (Operation<Result> | HandOver)) {
  const { fioWallet, getOperationFee, title, showPaymentWalletPicker = false, cancelOperation } = props
  const operation = 'goTo' in props ? undefined : props
  const name = operation?.name ?? ''
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  const { multiplier } = useSelector((state) => getDisplayDenomination(state, fioWallet.currencyInfo.pluginId, FIO_STR))
  const fioWallets = useSelector((state) => state.ui.wallets.fioWallets)
  const account = useSelector((state) => state.core.account)
  const [paymentWallet, setPaymentWallet] = useState(fioWallet)
  const balance = useSelector(() => formatFio(getAvailableBalance(paymentWallet), multiplier))
  const [quote, setQuote] = useState<{ wallet: ZelkCurrencyWallet; fee?: number; error?: string }>()
  /** Its last slide has failed. Perhaps the answer alone was lost: then another one costs nothing, and tells of the success. */
  const [triedWallet, setTriedWallet] = useState<ZelkCurrencyWallet>()
  const loading = useIsRunning(name)
  useEnd(name, (result: Result) => operation?.onSuccess?.(result))
  // a fee counts only for the wallet that it was looked up for
  const { error, fee } = quote?.wallet === paymentWallet ? quote : {}
  const feeLoading = error == null && fee == null
  const displayFee = fee == null ? 0 : formatFio(String(fee), multiplier)

  const lookUp = useEffectEvent(getOperationFee)
  const handleFee = useEffectEvent((found: number, isWanted: () => boolean) => {
    setQuote({ wallet: paymentWallet, fee: found })
    if ('goTo' in props) props.goTo({ fee: found }, isWanted)
  })
  useEffect(() => {
    let isCurrent = true
    lookUp(paymentWallet).then(
      (found) => isCurrent && handleFee(found, () => isCurrent),
      (failure) => {
        if (!isCurrent) return
        showError(failure)
        setQuote({ wallet: paymentWallet, error: translateError(failure) })
      },
    )
    return () => {
      isCurrent = false
    }
  }, [paymentWallet])

  async function handleWalletPress() {
    const { walletId } = await OverlayHost.show<{ walletId?: string }>((bridge) => (
      <WalletListModal allowedCurrencyCodes={coinsOf([FIO_STR])} bridge={bridge} headerTitle={strings.fio_src_wallet} />
    ))
    const wallet = walletId == null ? undefined : account.currencyWallets[walletId]
    if (wallet != null) setPaymentWallet(wallet)
  }

  async function onConfirm() {
    if (fee == null || operation == null) return
    const { onSubmit, successMessage } = operation
    const submit = runOnce(name, async (_dispatch, getState) => {
      const { isSameUser } = holdAccount(getState)
      const result = await onSubmit(paymentWallet, fee)
      if (successMessage != null && isSameUser()) showToast(successMessage)
      return result
    })
    await dispatch(submit).catch(() => setTriedWallet(paymentWallet)) // shown by the store
  }

  const isTooMuch = displayFee > balance
  const fioText = (amount: string) => `${amount} ${strings.fio_address_confirm_screen_fio_label}`
  return (
    <>
      {feeLoading ? <ActivityIndicator color={theme.iconTappable} style={styles.spinner} /> : null}
      {title == null ? null : <ZelkText style={styles.title}>{title}</ZelkText>}
      {showPaymentWalletPicker && fioWallets.length > 1 ? (
        <Tile body={paymentWallet.name ?? ''} title={strings.select_wallet} type={loading ? 'static' : 'editable'} onPress={() => void handleWalletPress()} />
      ) : null}
      {error == null ? null : (
        <ZelkText numberOfLines={0} role="alert" style={styles.error}>
          {error}
        </ZelkText>
      )}
      {fee == null || operation == null ? null : (
        <>
          <Tile
            body={displayFee === 0 ? strings.fio_address_confirm_screen_free_label : fioText(formatNumber(displayFee))}
            title={strings.fio_action_fee_label}
            type="static"
          />
          {displayFee === 0 ? null : (
            <Tile title={strings.fio_address_confirm_screen_balance_label} type="static">
              <ZelkText style={isTooMuch && styles.danger}>{balance === 0 ? '0' : fioText(formatNumber(balance, { toFixed: 2 }))}</ZelkText>
            </Tile>
          )}
          <Slider
            disabled={(isTooMuch && triedWallet !== paymentWallet) || loading}
            disabledText={strings.fio_address_confirm_screen_disabled_slider_label}
            parentStyle={styles.slider}
            showSpinner={loading}
            onSlidingComplete={onConfirm}
          />
        </>
      )}
      {feeLoading ? null : (
        <MainButton disabled={loading} label={strings.string_cancel_cap} marginRem={[1.5, 1, 1]} type="secondary" onPress={cancelOperation} />
      )}
    </>
  )
}

const getStyles = cacheStyles(({ dangerText, rem }) => ({
  spinner: { marginTop: rem(1.5) },
  title: { marginTop: rem(1), textAlign: 'center' },
  error: { color: dangerText, margin: rem(1), textAlign: 'center' },
  danger: { color: dangerText },
  slider: { marginTop: rem(2) },
}))
