/*
 * Takes a private key or seed as text, has the currency's plugin config examine it, and moves on
 * to the fiat choice if that succeeds. A failure is shown in a modal and the text stays in the
 * field for correction. While a check runs, the button is disabled and further submits are
 * ignored.
 */
import { useState } from 'react'
import { View } from 'react-native'

import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { MainButton } from '../../components/themed/MainButton'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { ZelkText } from '../../components/themed/ZelkText'
import { getPluginId, getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { CREATE_WALLET_SELECT_FIAT } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_IMPORT } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'

const showFailure = (message: string) =>
  OverlayHost.show<string | undefined>((bridge) => (
    <ButtonsModal bridge={bridge} buttons={{ ok: { label: strings.string_ok } }} message={message} title={strings.create_wallet_failed_import_header} />
  ))

/** Takes the key or seed of a wallet that the user has from elsewhere. It goes on as a parameter and is kept nowhere. */
export function CreateWalletImportScene({ navigation, route }: SceneProps<typeof CREATE_WALLET_IMPORT>) {
  const { selectedWalletType } = route.params
  const { rem } = useTheme()
  const [importText, setImportText] = useState('')
  const [isProcessing, setProcessing] = useState(false)
  // Configs are stored by plugin id, so the wallet type has to be translated first.
  const config = useSelector(({ core }) => core.account.currencyConfig[getPluginId(selectedWalletType.walletType)])
  const { isImportKeySupported } = getSpecialCurrencyInfo(selectedWalletType.walletType)

  async function handleNext(): Promise<void> {
    // Disabling the button does not cover the keyboard's submit key, which calls this function
    // too.
    if (isProcessing) return
    setProcessing(true)
    try {
      // The result is not used: the call serves as a check, and a rejection skips the push. What
      // goes on to the next scene is the text as typed.
      await config.importKey(importText)
      navigation.push(CREATE_WALLET_SELECT_FIAT, { selectedWalletType, cleanedPrivateKey: importText })
    } catch (error) {
      // No modal appears over another scene if the user has moved on. Waiting for the modal also
      // delays `finally`, so the button stays disabled until it is dismissed. A thrown value that
      // is not an Error is shown as its string form.
      if (navigation.isFocused()) await showFailure(error instanceof Error ? error.message : String(error))
    } finally {
      // Needed after success as well: this scene stays mounted below the pushed one, and its
      // button must work again when the user comes back.
      setProcessing(false)
    }
  }
  return (
    <SceneWrapper avoidKeyboard padding={rem(1)}>
      <ZelkText numberOfLines={0} style={{ marginVertical: rem(1), textAlign: 'center' }}>
        {isImportKeySupported?.privateKeyInstructions}
      </ZelkText>
      <View style={{ flexShrink: 1, minHeight: rem(8) }}>
        <OutlinedTextInput
          blurOnSubmit
          multiline
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          importantForAutofill="no"
          label={isImportKeySupported?.privateKeyLabel}
          returnKeyType="next"
          spellCheck={false}
          submitBehavior="submit"
          value={importText}
          onChangeText={setImportText}
          onSubmitEditing={() => void handleNext()}
        />
      </View>
      <MainButton
        alignSelf="center"
        disabled={isProcessing}
        label={strings.string_next_capitalized}
        marginRem={[1.5, 0]}
        spinner={isProcessing}
        type="secondary"
        onPress={handleNext}
      />
    </SceneWrapper>
  )
}
