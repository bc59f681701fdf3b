/*
 * Lets the user type an account name, checks its availability once typing pauses, and offers the
 * next step only for a name confirmed as available. The name lives in local state, while the
 * answer and the busy flag live in the shared `createWallet` slice. Because that answer does not
 * say here which name it belongs to, the scene remembers the last name whose check finished and
 * ignores the status for any other.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { LegacyScene } from './LegacyScene'
import { logEvent } from '../../actions/analytics/logEvent'
import { checkHandleAvailability } from '../../actions/createWallet/accountActivation'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { FormattedText } from '../../components/themed/FormattedText'
import { FormField } from '../../components/themed/FormField'
import { MaterialInputOnWhite } from '../../components/themed/MaterialInputOnWhite'
import { PrimaryButton } from '../../components/themed/PrimaryButton'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { CREATE_WALLET_ACCOUNT_SELECT } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_ACCOUNT_SETUP } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { THEME } from '../../theme/legacyStyles'

const invalidIcon = require('../../assets/invalid.png')
const validIcon = require('../../assets/valid.png')

/**
 * Milliseconds. With 'a' typed at 0, 'b' at 100 and 'c' at 200, each key cancels the timer before
 * it, and a single check for 'abc' starts at 600.
 */
const typingPause = 400
/**
 * A status that is not listed, such as AVAILABLE, yields undefined and so no error text under the
 * field.
 */
const errors: { [status: string]: string | undefined } = {
  INVALID: strings.create_wallet_account_invalid_account_name,
  UNAVAILABLE: strings.create_wallet_account_account_name_unavailable,
  UNKNOWN_ERROR: strings.create_wallet_account_unknown_error,
}

/** Chooses the name of an account that has to be paid for. */
export function CreateWalletAccountSetupScene({ navigation, route }: SceneProps<typeof CREATE_WALLET_ACCOUNT_SETUP>) {
  const { accountHandle = '', existingWalletId = '', selectedFiat, selectedWalletType } = route.params
  const { currencyCode, symbolImage, walletType } = selectedWalletType
  const dispatch = useDispatch()
  const [handle, setHandle] = useState(accountHandle)
  // Set only after a check has finished, so that the status in the slice and this name belong
  // together.
  const [checkedHandle, setCheckedHandle] = useState<string>()
  const { handleAvailableStatus, isCheckingHandleAvailability } = useSelector(({ ui }) => ui.scenes.createWallet)
  // an answer for another name says nothing about this one
  const status = checkedHandle === handle ? handleAvailableStatus : ''
  const isAvailable = handle !== '' && status === 'AVAILABLE' && !isCheckingHandleAvailability

  // `void` makes the effect return undefined; React would take a returned promise for a cleanup
  // function.
  useEffect(() => void logEvent('ActivateWalletStart'), [])
  useEffect(() => {
    // An empty field is not checked, and `isAvailable` rules it out separately.
    if (handle === '') return
    const controller = new AbortController()
    async function check(): Promise<void> {
      await dispatch(checkHandleAvailability(walletType, handle, controller.signal))
      // An aborted check must not mark its name as checked, since the status in the slice may then
      // come from another check.
      if (!controller.signal.aborted) setCheckedHandle(handle)
    }
    // A name handed in by the route was not typed, so it is checked without the pause.
    const timer = setTimeout(() => void check(), handle === accountHandle ? 0 : typingPause)
    // Runs on every change of the name and on unmount. It stops a check that is still waiting,
    // aborts one that is under way, and resets the busy flag, which lives in the store and would
    // otherwise outlast this scene.
    return () => {
      clearTimeout(timer)
      controller.abort()
      dispatch({ type: 'IS_CHECKING_HANDLE_AVAILABILITY', data: false })
    }
  }, [accountHandle, dispatch, handle, walletType])

  // The keyboard's submit key also comes here, even while no button is shown, so availability has
  // to be tested again.
  function handleNext(): void {
    if (isAvailable) navigation.push(CREATE_WALLET_ACCOUNT_SELECT, { selectedFiat, selectedWalletType, accountName: handle, existingWalletId })
  }
  return (
    <LegacyScene>
      <View style={styles.logo}>
        <CurrencyIcon currencyCode={currencyCode} size={scale(64)} uri={symbolImage} />
      </View>
      <FormattedText fontSize={16} style={styles.instructions}>
        {sprintf(strings.create_wallet_account_review_instructions, currencyCode)}
      </FormattedText>
      <FormattedText>{strings.create_wallet_account_requirements_eos.trim()}</FormattedText>
      <View style={styles.row}>
        <FormField
          {...MaterialInputOnWhite}
          autoFocus
          containerStyle={styles.field}
          error={errors[status]}
          label={strings.create_wallet_account_handle}
          returnKeyType="next"
          submitBehavior="submit"
          value={handle}
          onChangeText={setHandle}
          onSubmitEditing={handleNext}
        />
        <View style={styles.mark}>
          {isCheckingHandleAvailability ? (
            <ActivityIndicator color={THEME.COLORS.SECONDARY} />
          ) : (
            <Image aria-hidden source={status === 'AVAILABLE' ? validIcon : invalidIcon} style={styles.icon} />
          )}
        </View>
      </View>
      {isAvailable ? (
        <PrimaryButton onPress={handleNext}>
          <PrimaryButton.Text>{strings.string_next_capitalized}</PrimaryButton.Text>
        </PrimaryButton>
      ) : null}
    </LegacyScene>
  )
}

/**
 * The mark has the same width as the icon, so the input keeps its size when spinner and icon
 * change places.
 */
const styles = StyleSheet.create({
  logo: { alignSelf: 'center' },
  instructions: { textAlign: 'center' },
  row: { flexDirection: 'row' },
  field: { flex: 1 },
  mark: { justifyContent: 'center', marginLeft: scale(12), width: scale(24) },
  icon: { height: scale(24), resizeMode: 'contain', width: scale(24) },
})
