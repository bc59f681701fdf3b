/*
 * Creates or renames the wallet on mount, loads what activating an account on its chain costs, and
 * lets the user pick a wallet to pay with. Once both the created wallet and the payer are known,
 * they form a request, and a quote is fetched for it. The created wallet and the payer live in
 * local state, while costs, quotes and quote errors come from the shared `createWallet` slice.
 * Since that slice can hold results of earlier choices, each is matched to the current wallet type
 * or request before use. Continuing starts the account transaction only with a matching quote.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { LegacyScene } from './LegacyScene'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import { logEvent } from '../../actions/analytics/logEvent'
import { fetchAccountActivationInfo, fetchWalletAccountActivationPaymentInfo } from '../../actions/createWallet/accountActivation'
import { createAccountTransaction } from '../../actions/createWallet/createAccountTransaction'
import { createCurrencyWallet } from '../../actions/wallets/createCurrencyWallet'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { FormattedText } from '../../components/themed/FormattedText'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { PrimaryButton } from '../../components/themed/PrimaryButton'
import { showError } from '../../components/themed/showError'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { fixFiatCurrencyCode } from '../../helpers/fiat'
import { coinsOf } from '../../helpers/filters'
import { formatNumber } from '../../helpers/numberFormat'
import { scale } from '../../helpers/scaling'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import type { CREATE_WALLET_ACCOUNT_SELECT } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { holdAccount } from '../../state/holdAccount'
import { useDispatch, useSelector, useStore } from '../../state/hooks'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import type { HandleActivationInfo } from '../../state/types/scenes'
import { THEME } from '../../theme/legacyStyles'

/**
 * Stands in while no costs for this wallet type have arrived. Its blank cost keeps the select
 * button busy and the amount due blank, so the picker cannot open without a list of supported
 * currencies.
 */
const unknownInfo: HandleActivationInfo = { walletType: '', activationCost: '', supportedCurrencies: {} }

/** Makes the wallet, and lets the user choose another one that pays for its account. */
export function CreateWalletAccountSelectScene({ navigation, route }: SceneProps<typeof CREATE_WALLET_ACCOUNT_SELECT>) {
  const { accountName, existingWalletId, selectedFiat, selectedWalletType } = route.params
  const { currencyCode, symbolImage, walletType } = selectedWalletType
  const dispatch = useDispatch()
  const { getState } = useStore()
  // Stays undefined until `makeWallet` resolves, also when an existing wallet is reused. The user
  // may pick a payer before that; the request simply forms later.
  const [createdWallet, setCreatedWallet] = useState<ZelkCurrencyWallet>()
  const [payer, setPayer] = useState<PickedWallet>()

  const slice = useSelector(({ ui }) => ui.scenes.createWallet)
  const { handleActivationInfo, walletAccountActivationPaymentInfo: quote, walletAccountActivationQuoteError: quoteError } = slice
  const payingWallet = useSelector(({ ui }) => ui.wallets.byId[payer?.walletId ?? ''])
  const paymentSymbol = useSelector((state) =>
    payingWallet == null ? '' : getExchangeDenomination(state, getPluginId(payingWallet.type), quote.currencyCode).symbol,
  )
  // another chain's costs say nothing about this one's
  const { activationCost, supportedCurrencies } = handleActivationInfo.walletType === walletType ? handleActivationInfo : unknownInfo
  const cost = `${formatNumber(activationCost)} ${currencyCode}`
  // A quote error brings the view back from review to the wallet choice although `payer` is still
  // set.
  const isReview = payer != null && quoteError === ''
  // a new one for each choice, so that no other quote counts
  const request = useMemo(() => {
    // Both halves can arrive in either order, and without one of them there is nothing to quote.
    if (payer == null || createdWallet == null) return
    // The default applies when the keys have no owner key of their own. Keys with only `publicKey`
    // 'A' give 'A' as both owner and active key; with `ownerPublicKey` 'B' as well, the owner is
    // 'B' and the active key stays 'A'.
    const { publicKey, ownerPublicKey = publicKey } = createdWallet.publicWalletInfo.keys
    return {
      requestedAccountName: accountName,
      currencyCode: payer.currencyCode,
      ownerPublicKey,
      activePublicKey: publicKey,
      requestedAccountCurrencyCode: currencyCode,
    }
  }, [accountName, createdWallet, currencyCode, payer])
  // Compares by identity, not by content: a quote counts only if it carries this very request
  // object. The null checks come first because an undefined request could otherwise match a quote
  // that has none, and they narrow the types for `handleContinue`.
  const isReady = createdWallet != null && payer != null && quote.request === request

  // An effect event reads the current values without being a dependency, so the mount effect can
  // stay at one run. An id that has no wallet in the account leads to a new wallet.
  const makeWallet = useEffectEvent(async () => {
    const existingWallet = getState().core.account.currencyWallets[existingWalletId]
    if (existingWallet == null) return await dispatch(createCurrencyWallet(accountName, walletType, fixFiatCurrencyCode(selectedFiat.value)))
    // Awaited before the wallet is returned, so a failed rename takes the same path as a failed
    // creation and no quote is requested for that wallet.
    await existingWallet.renameWallet(accountName)
    return existingWallet
  })
  const holdSession = useEffectEvent(() => holdAccount(getState))
  const handleFailure = useEffectEvent((error: unknown) => {
    // nothing can be paid for without the wallet, also once the user is back from elsewhere
    navigation.close()
    showError(error)
  })
  // The empty dependency list matters: a second run would start `makeWallet` again. There is no
  // cleanup, so leaving the scene does not stop a creation that has begun.
  useEffect(() => {
    void logEvent('ActivateWalletSelect')
    // Taken before the wallet work starts, so that a late failure is judged against the session it
    // began in. If `isHere()` is false by then, the error is dropped and nothing is closed.
    const { isHere } = holdSession()
    makeWallet().then(setCreatedWallet, (error: unknown) => isHere() && handleFailure(error))
  }, [])
  useEffect(() => {
    const controller = new AbortController()
    void dispatch(fetchAccountActivationInfo(walletType, controller.signal))
    return () => controller.abort()
  }, [dispatch, walletType])
  // Choosing another payer changes `request`, which aborts the running fetch before the next one
  // starts. A non-null request already implies a created wallet; the second check is for the type
  // checker.
  useEffect(() => {
    if (request == null || createdWallet == null) return
    const controller = new AbortController()
    void dispatch(fetchWalletAccountActivationPaymentInfo(request, createdWallet, controller.signal))
    return () => controller.abort()
  }, [createdWallet, dispatch, request])

  async function handleSelect(): Promise<void> {
    // Keeps only the codes marked as supported: { BTC: true, ETH: false } passes ['BTC'] on to
    // `coinsOf`.
    const allowedCurrencyCodes = coinsOf(Object.keys(supportedCurrencies).filter((code) => supportedCurrencies[code]))
    const picked = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} headerTitle={strings.select_wallet} />
    ))
    // A result without a wallet or currency leaves the earlier payer and any quote error as they
    // were.
    if (picked.walletId == null || picked.currencyCode == null) return
    // Without this reset an old quote error would keep `isReview` false and hide the new choice.
    dispatch({ type: 'WALLET_ACCOUNT_ACTIVATION_ESTIMATE_ERROR', data: '' })
    // A new object even when the same wallet is picked again. It yields a new request and so a new
    // quote, which is how the user can retry after an error.
    setPayer({ walletId: picked.walletId, currencyCode: picked.currencyCode })
  }
  const [isOpening, handleContinue] = usePendingPress(async () => {
    // The last argument tells the transaction whether the scene was opened for an existing wallet.
    if (isReady) await dispatch(createAccountTransaction(createdWallet.id, accountName, payer.walletId, existingWalletId !== ''))
  })

  // A plain function, not a component: defined inside the render as a component it would be
  // remounted each time. The explicit label keeps the button named for screen readers while the
  // spinner replaces its text.
  const renderButton = (label: string, isWaiting: boolean, onPress: () => void) => (
    <PrimaryButton aria-busy={isWaiting} aria-label={label} disabled={isWaiting} onPress={onPress}>
      {isWaiting ? <ActivityIndicator color={THEME.COLORS.WHITE} /> : <PrimaryButton.Text>{label}</PrimaryButton.Text>}
    </PrimaryButton>
  )
  return (
    <LegacyScene>
      <View style={styles.logo}>
        <CurrencyIcon currencyCode={currencyCode} size={scale(64)} uri={symbolImage} />
      </View>
      <FormattedText fontSize={16} style={styles.centered}>
        {isReview
          ? sprintf(strings.create_wallet_account_make_payment, currencyCode)
          : sprintf(strings.create_wallet_account_select_instructions_with_cost, currencyCode, currencyCode, 'Zelk', cost)}
      </FormattedText>
      {isReview ? null : (
        <>
          {renderButton(strings.create_wallet_account_select_wallet, activationCost === '', () => void handleSelect())}
          <View style={styles.row}>
            <FormattedText>{strings.create_wallet_account_amount_due}</FormattedText>
            <FormattedText isBold>{activationCost === '' ? '' : cost}</FormattedText>
          </View>
        </>
      )}
      {!isReview || payingWallet == null ? null : (
        <>
          <View>
            <FormattedText isBold style={styles.centered}>{`${payingWallet.name}:${payer.currencyCode}`}</FormattedText>
            <View style={styles.row}>
              {payingWallet.symbolImageDarkMono ? (
                <CurrencyIcon currencyCode={payingWallet.currencyCode} size={scale(24)} uri={payingWallet.symbolImageDarkMono} />
              ) : null}
              <FormattedText style={styles.amount}>
                {isReady ? `${paymentSymbol} ${formatNumber(quote.amount)} ${quote.currencyCode}`.trim() : ''}
              </FormattedText>
              <FormattedText isBold>{cost}</FormattedText>
            </View>
          </View>
          <View>
            <FormattedText>{`${strings.create_wallet_crypto_type_label} ${currencyCode}`}</FormattedText>
            <FormattedText>{`${strings.create_wallet_fiat_type_label} ${selectedFiat.label}`}</FormattedText>
            <FormattedText>{`${strings.create_wallet_name_label} ${accountName}`}</FormattedText>
          </View>
          <FormattedText style={styles.centered}>{strings.create_wallet_account_confirm}</FormattedText>
          {renderButton(strings.legacy_address_modal_continue, !isReady || isOpening, handleContinue)}
        </>
      )}
    </LegacyScene>
  )
}

const styles = StyleSheet.create({
  logo: { alignSelf: 'center' },
  centered: { textAlign: 'center' },
  row: { alignItems: 'center', flexDirection: 'row', gap: scale(8), justifyContent: 'space-between', minHeight: scale(40) },
  amount: { flex: 1 },
})
