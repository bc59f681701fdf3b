import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ScrollView } from 'react-native'

import { AmountTile } from './AmountTile'
import { FeeTile } from './FeeTile'
import { PinTile } from './PinTile'
import { TargetList } from './TargetList'
import { UniqueIdentifierTile } from './UniqueIdentifierTile'
import { useFreshTransaction } from './useFreshTransaction'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import { whenDrawn } from '../../../ui-kit/whenDrawn'
import { moveSpend } from '../../actions/send/moveSpend'
import { sendConfirmationUpdateTx } from '../../actions/send/sendConfirmationUpdateTx'
import { signBroadcastAndSave } from '../../actions/send/signBroadcastAndSave'
import { selectWallet } from '../../actions/wallets/selectWallet'
import { AddressTile } from '../../components/send/AddressTile'
import type { AddressTileRef, FioInfo } from '../../components/send/AddressTile'
import { FlipInputModal } from '../../components/send/FlipInputModal'
import { SelectFioAddress } from '../../components/send/SelectFioAddress'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Slider } from '../../components/themed/Slider'
import { Tile } from '../../components/themed/Tile'
import { useOwnModals } from '../../components/themed/useOwnModals'
import { ZelkText } from '../../components/themed/ZelkText'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { describeShortage } from '../../helpers/describeShortage'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { CHANGE_MINING_FEE } from '../../navigation/sceneKeys'
import type { SEND } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { isSliderMark } from '../../state/scenes/sendConfirmation'
import { getGuiMakeSpendInfo } from '../../state/selectors/sendConfirmation'
import type { FioSender } from '../../state/types/fio'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Completes a payment, shows all of it, and has the user confirm it. The payment itself lives in the store. */
export function SendScene({ navigation, route }: SceneProps<typeof SEND>) {
  const { allowedCurrencyCodes, guiMakeSpendInfo: request, hiddenTilesMap = {}, infoTiles = [], isCameraOpen = false, lockTilesMap = {} } = route.params ?? {}
  const styles = getStyles(useTheme())
  const { dispatch, getState } = useStore()
  const account = useSelector((state) => state.core.account)
  const [{ walletId, currencyCode }, setWallet] = useState(() => {
    const { selectedWalletId, selectedCurrencyCode } = getState().ui.wallets
    return { walletId: route.params?.selectedWalletId ?? selectedWalletId, currencyCode: route.params?.selectedCurrencyCode ?? selectedCurrencyCode }
  })
  const coreWallet = useSelector(({ core }) => core.account.currencyWallets[walletId])
  const [lastWallet, setLastWallet] = useState(coreWallet) // another tab may archive the wallet: its payment can still move to another one
  if (coreWallet != null && coreWallet !== lastWallet) setLastWallet(coreWallet)
  const { noChangeMiningFee = false } = getSpecialCurrencyInfo(coreWallet?.currencyInfo.pluginId)

  const { authRequired, error, guiMakeSpendInfo, isSendUsingFioAddress, pending, spendInfo, transaction, transactionMetadata } = useSelector(
    (state) => state.ui.scenes.sendConfirmation,
  )
  useFreshTransaction(coreWallet)
  const fioRequest = request?.fioPendingRequest
  const [fioSender, setFioSender] = useState<FioSender>({
    fioAddress: fioRequest?.payer_fio_address ?? '',
    fioWallet: account.currencyWallets[fioRequest?.fioWalletId ?? ''],
    fioError: '',
    memo: fioRequest?.content.memo ?? '',
    memoError: '',
  })
  const targets = spendInfo?.spendTargets ?? []
  const recipientAddress = targets[0]?.publicAddress ?? ''
  const lockInputs = guiMakeSpendInfo.lockInputs === true
  const isWalletLocked = lockInputs || lockTilesMap.wallet === true
  const isSent = transaction != null && transaction.signedTx !== ''
  const isMark = isSliderMark(error)

  const [loading, setLoading] = useState(false)
  const sending = useRef<Promise<unknown>>(undefined)
  const tiles = useRef<ScrollView>(null)
  const isPinFocused = useRef(false)
  const addressTile = useRef<AddressTileRef>(null)
  const ask = useOwnModals()
  /** The payment that moves on to another wallet of its currency. */
  const moving = useRef<{ address: string; spend: GuiMakeSpendInfo }>(undefined)

  // a request may still name the currency that the user has left
  const updateTx = (spend: GuiMakeSpendInfo, isFeeChanged = false) =>
    dispatch(sendConfirmationUpdateTx({ ...spend, currencyCode }, true, walletId, currencyCode, isFeeChanged)).catch(() => {}) // shown by the store

  const open = useEffectEvent(() => {
    dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' }) // of a scene below this one
    if (request != null) void updateTx(request)
  })
  const close = useEffectEvent(async () => {
    dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
    await sending.current?.catch(() => {}) // or a partner would hear that nothing was paid
    request?.onBack?.()
  })
  useEffect(() => {
    open()
    return () => void close()
  }, [])

  function handleChangeAddress({ fioAddress, isSendUsingFioAddress }: FioInfo, parsedUri: ZelkParsedUri) {
    const { metadata, nativeAmount = '', publicAddress, uniqueIdentifier } = parsedUri
    const otherParams = fioAddress == null ? {} : { fioAddress, isSendUsingFioAddress }
    const spend = { ...request, lockInputs: false, metadata, uniqueIdentifier, nativeAmount, publicAddress, fioAddress, ...moving.current?.spend }
    const otherTargets = moving.current?.spend.spendTargets?.slice(1) ?? []
    void updateTx({ ...spend, spendTargets: [{ publicAddress, nativeAmount: spend.nativeAmount, otherParams }, ...otherTargets] })
  }
  function resetSendTransaction() {
    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_QUESTION' }) // unlike whoever leaves, this one no longer wants what is being sent
    dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
  }

  async function handleWalletPress() {
    const picked = await ask<{ walletId?: string; currencyCode?: string }>((bridge) => (
      <WalletListModal allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} headerTitle={strings.fio_src_wallet} />
    ))
    if (picked?.walletId == null || picked.currencyCode == null) return
    if (picked.walletId === walletId && picked.currencyCode === currencyCode) return
    const { pluginId } = account.currencyWallets[picked.walletId].currencyInfo
    const isMoving = lastWallet != null && picked.currencyCode === currencyCode && recipientAddress !== ''
    moving.current = isMoving
      ? { address: guiMakeSpendInfo.fioAddress ?? recipientAddress, spend: moveSpend(getState(), currencyCode, lastWallet.currencyInfo.pluginId, pluginId) }
      : undefined
    dispatch(selectWallet(picked.walletId, picked.currencyCode))
    resetSendTransaction()
    setWallet({ walletId: picked.walletId, currencyCode: picked.currencyCode })
  }
  // the tile has to know the new wallet first
  useEffect(() => {
    if (moving.current == null) return
    void addressTile.current?.onChangeAddress(moving.current.address).finally(() => (moving.current = undefined))
  }, [walletId])

  function handleFeesChange() {
    if (coreWallet == null || noChangeMiningFee) return
    const { maxSpendSet } = getState().ui.scenes.sendConfirmation
    navigation.push(CHANGE_MINING_FEE, {
      guiMakeSpendInfo: { ...getGuiMakeSpendInfo(getState()), currencyCode },
      maxSpendSet,
      wallet: coreWallet,
      onSubmit: (networkFeeOption, customNetworkFee) => void updateTx({ ...getGuiMakeSpendInfo(getState()), networkFeeOption, customNetworkFee }, true),
    })
  }
  const handleFlipInputModal = () =>
    ask((bridge) => <FlipInputModal bridge={bridge} currencyCode={currencyCode} walletId={walletId} onFeesChange={handleFeesChange} />)

  function handleUniqueIdentifier(uniqueIdentifier: string) {
    const spend = getGuiMakeSpendInfo(getState())
    const [first, ...others] = spend.spendTargets ?? [] // the tag that shows is the first one's
    const spendTargets = [{ ...first, otherParams: { ...first?.otherParams, uniqueIdentifier } }, ...others]
    void updateTx({ ...spend, spendTargets, uniqueIdentifier })
  }

  async function submit() {
    setLoading(true)
    const isToName = isSendUsingFioAddress || request?.fioPendingRequest != null
    sending.current = dispatch(signBroadcastAndSave(isToName ? fioSender : undefined, walletId, currencyCode))
    await sending.current.catch(() => {}) // shown by the store
    setLoading(false)
    // the PIN's field is the last one, and may have come up only now
    if (getState().ui.scenes.sendConfirmation.authRequired === 'pin') whenDrawn(() => tiles.current?.scrollToEnd())
  }

  const hasRecipient = coreWallet != null && recipientAddress !== ''
  const isToSeveral = targets.length > 1
  // below a long list, so that nobody pays whom they haven't seen
  const slider = hasRecipient ? (
    <Slider
      disabled={transaction == null || isSent || error != null || pending}
      parentStyle={styles.slider}
      reset={isMark}
      showSpinner={loading || pending}
      onSlidingComplete={submit}
    />
  ) : null
  return (
    <SceneWrapper avoidKeyboard>
      <ScrollView
        ref={tiles}
        keyboardShouldPersistTaps="handled"
        style={styles.tiles}
        onLayout={() => {
          if (isPinFocused.current) whenDrawn(() => tiles.current?.scrollToEnd())
        }}
      >
        <Tile
          body={coreWallet == null ? !isWalletLocked && strings.choose_your_wallet : `${getWalletName(coreWallet)} (${currencyCode})`}
          title={strings.send_scene_send_from_wallet}
          type={isWalletLocked ? 'static' : 'editable'}
          onPress={handleWalletPress}
        />
        {coreWallet == null || hiddenTilesMap.address ? null : (
          <AddressTile
            addressTileRef={addressTile}
            coreWallet={coreWallet}
            currencyCode={currencyCode}
            isCameraOpen={isCameraOpen}
            lockInputs={lockInputs || lockTilesMap.address === true}
            recipientAddress={recipientAddress}
            resetSendTransaction={resetSendTransaction}
            title={strings.send_scene_send_to_address}
            onChangeAddress={handleChangeAddress}
          >
            {isToSeveral ? <TargetList currencyCode={currencyCode} pluginId={coreWallet.currencyInfo.pluginId} targets={targets} /> : null}
          </AddressTile>
        )}
        {!hasRecipient || hiddenTilesMap.amount ? null : (
          <AmountTile
            coreWallet={coreWallet}
            currencyCode={currencyCode}
            isLocked={lockInputs || lockTilesMap.amount === true || isToSeveral} // the first one would get all of a new amount
            onPress={handleFlipInputModal}
          />
        )}
        {error == null || isMark || error.name === 'NoAmountSpecifiedError' ? null : (
          <Tile title={strings.send_scene_error_title} type="static">
            <ZelkText numberOfLines={3} style={styles.error}>
              {describeShortage(error, coreWallet?.currencyInfo.pluginId)}
            </ZelkText>
          </Tile>
        )}
        {hasRecipient ? <FeeTile coreWallet={coreWallet} isLocked={noChangeMiningFee} onPress={handleFeesChange} /> : null}
        {transactionMetadata?.name ? <Tile body={transactionMetadata.name} title={strings.send_scene_metadata_name_title} type="static" /> : null}
        {hiddenTilesMap.fioAddressSelect ? null : (
          <SelectFioAddress
            currencyCode={currencyCode}
            fioRequest={fioRequest}
            isSendUsingFioAddress={isSendUsingFioAddress}
            memo={fioSender.memo}
            memoError={fioSender.memoError}
            selected={fioSender.fioAddress}
            onMemoChange={(memo, memoError) => setFioSender((sender) => ({ ...sender, memo, memoError }))}
            onSelect={(fioAddress, fioWallet, fioError) => setFioSender((sender) => ({ ...sender, fioAddress, fioWallet, fioError }))}
          />
        )}
        {hasRecipient ? <UniqueIdentifierTile coreWallet={coreWallet} onChange={handleUniqueIdentifier} /> : null}
        {infoTiles.map(({ label, value }) => (
          <Tile key={label} body={value} title={label} type="static" />
        ))}
        {authRequired === 'pin' ? <PinTile onBlur={() => (isPinFocused.current = false)} onFocus={() => (isPinFocused.current = true)} /> : null}
        {isToSeveral ? slider : null}
      </ScrollView>
      {isToSeveral ? null : slider}
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ dangerText, rem }) => ({
  tiles: { flex: 1 },
  error: { color: dangerText },
  slider: { marginVertical: rem(1) },
}))
