/*
 * Splits wallet creation into two paths that both carry the selected wallet type. The first button
 * leads straight to the choice of fiat currency. The second leads to the import scene, which
 * pushes that same fiat scene once the key has been accepted.
 */
import { Image } from 'react-native'

import { LegacyScene } from './LegacyScene'
import { FormattedText } from '../../components/themed/FormattedText'
import { PrimaryButton } from '../../components/themed/PrimaryButton'
import { SecondaryButton } from '../../components/themed/SecondaryButton'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { CREATE_WALLET_IMPORT, CREATE_WALLET_SELECT_FIAT } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_CHOICE } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'

const walletIcon = require('../../assets/wallet_icon_lg.png')

/** A fresh wallet, or one that the user has from elsewhere. */
export function CreateWalletChoiceComponent({ navigation, route }: SceneProps<typeof CREATE_WALLET_CHOICE>) {
  // Only the import path adds `cleanedPrivateKey` on its way to the fiat scene. Its absence on the
  // direct path is what later marks the wallet as a fresh one, so nothing should be passed in its
  // place here.
  const { selectedWalletType } = route.params
  return (
    <LegacyScene>
      <Image aria-hidden source={walletIcon} style={{ alignSelf: 'center', height: scale(64), width: scale(64) }} />
      <FormattedText fontSize={16} style={{ textAlign: 'center' }}>
        {strings.create_wallet_choice_instructions}
      </FormattedText>
      <PrimaryButton onPress={() => navigation.push(CREATE_WALLET_SELECT_FIAT, { selectedWalletType })}>
        <PrimaryButton.Text>{strings.create_wallet_choice_new_button}</PrimaryButton.Text>
      </PrimaryButton>
      <SecondaryButton onPress={() => navigation.push(CREATE_WALLET_IMPORT, { selectedWalletType })}>
        <SecondaryButton.Text>{strings.create_wallet_import_title}</SecondaryButton.Text>
      </SecondaryButton>
    </LegacyScene>
  )
}
