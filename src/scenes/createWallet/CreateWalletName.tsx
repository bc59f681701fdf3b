/*
 * Asks for the wallet's name, starting from a suggestion, and chooses the next scene. Types that
 * need an activated account go to the payer selection, and the others go to the review.
 */
import { useState } from 'react'
import { sprintf } from 'sprintf-js'

import { showSystemAlert } from '../../../platform/systemAlert'
import { MainButton } from '../../components/themed/MainButton'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { CREATE_WALLET_ACCOUNT_SELECT, CREATE_WALLET_REVIEW } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_NAME } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'

export function CreateWalletName({ navigation, route }: SceneProps<typeof CREATE_WALLET_NAME>) {
  const { selectedFiat, selectedWalletType, cleanedPrivateKey } = route.params
  const { currencyCode, currencyName, walletType } = selectedWalletType
  // The initializer runs on the first render only, so later renders keep what the user typed. For
  // the code 'xrp' the suggestion is built with 'XRP'; other currencies use their full name.
  const [typedName, setTypedName] = useState(() => sprintf(strings.my_crypto_wallet_name, currencyCode.toUpperCase() === 'XRP' ? 'XRP' : currencyName))

  // Both the check and the next scene use the trimmed name: '  Savings ' goes on as 'Savings', and
  // a name of spaces alone is refused.
  const walletName = typedName.trim()

  function handleNext(): void {
    if (walletName === '') return void showSystemAlert(strings.create_wallet_invalid_name, strings.create_wallet_enter_valid_name)
    // An imported key always leads to the review, even for types with this flag, because only that
    // scene is given the key. Dropping the second condition would lose the key on the way.
    if (getSpecialCurrencyInfo(walletType).skipAccountNameValidation && !cleanedPrivateKey) {
      navigation.push(CREATE_WALLET_ACCOUNT_SELECT, { selectedFiat, selectedWalletType, accountName: walletName, existingWalletId: '' })
    } else {
      navigation.push(CREATE_WALLET_REVIEW, { walletName, selectedFiat, selectedWalletType, cleanedPrivateKey })
    }
  }
  return (
    <SceneWrapper avoidKeyboard>
      <SceneHeader withTopMargin title={strings.title_create_wallet} />
      <OutlinedTextInput
        autoCorrect={false}
        label={strings.fragment_wallets_addwallet_name_hint}
        marginRem={[0, 1]}
        returnKeyType="next"
        submitBehavior="submit"
        value={typedName}
        onChangeText={setTypedName}
        onSubmitEditing={handleNext}
      />
      <MainButton alignSelf="center" label={strings.string_next_capitalized} marginRem={[2, 0]} type="secondary" onPress={handleNext} />
    </SceneWrapper>
  )
}
