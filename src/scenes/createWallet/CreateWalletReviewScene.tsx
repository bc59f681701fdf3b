import { useEffect, useState } from 'react'
import { Image, Keyboard } from 'react-native'

import { FullScreenTransitionComponent } from './FullScreenTransitionComponent'
import { createCurrencyWallet } from '../../actions/wallets/createCurrencyWallet'
import { MainButton } from '../../components/themed/MainButton'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { fixFiatCurrencyCode } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import { findScene } from '../../navigation/Actions'
import { CREATE_WALLET_SELECT_CRYPTO } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_REVIEW } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const checkIcon = require('../../assets/check_icon_lg.png')

/** The last look before the wallet is created. */
export function CreateWalletReviewScene({ navigation, route }: SceneProps<typeof CREATE_WALLET_REVIEW>) {
  const { cleanedPrivateKey, selectedFiat, selectedWalletType, walletName } = route.params
  const { currencyCode, currencyName, walletType } = selectedWalletType
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  const [imported, setImported] = useState<{ end: () => void }>()

  useEffect(() => Keyboard.dismiss(), [])
  // whoever goes back from the good news has nothing left to do in the steps below
  useEffect(() => imported?.end, [imported])

  async function handleCreate(): Promise<void> {
    // All steps end together, wherever the user is by then: they hold the key, and would create the wallet again.
    const flow = findScene(CREATE_WALLET_SELECT_CRYPTO)
    const end = () => flow?.close()
    try {
      await dispatch(createCurrencyWallet(walletName, walletType, fixFiatCurrencyCode(selectedFiat.value), cleanedPrivateKey))
    } catch (error) {
      end()
      throw error
    }
    // the good news are for who waited here
    if (cleanedPrivateKey && navigation.isFocused()) setImported({ end })
    else end()
  }
  if (imported != null) {
    return (
      <FullScreenTransitionComponent
        image={<Image aria-hidden source={checkIcon} style={styles.check} />}
        text={<ZelkText style={styles.success}>{strings.create_wallet_import_successful}</ZelkText>}
        onDone={imported.end}
      />
    )
  }
  return (
    <SceneWrapper scroll>
      <SceneHeader withTopMargin title={strings.title_create_wallet} />
      <ZelkText numberOfLines={2} style={styles.instructions}>
        {strings.create_wallet_top_instructions}
      </ZelkText>
      <Tile body={`${currencyName} - ${currencyCode}`} title={strings.create_wallet_crypto_type_label} type="static" />
      <Tile body={selectedFiat.label} title={strings.create_wallet_fiat_type_label} type="static" />
      <Tile body={walletName} title={strings.create_wallet_name_label} type="static" />
      <MainButton alignSelf="center" label={strings.fragment_create_wallet_create_wallet} marginRem={[2, 0]} type="secondary" onPress={handleCreate} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  instructions: { marginHorizontal: rem(1) },
  check: { height: rem(4), width: rem(4) },
  success: { color: secondaryText, fontSize: rem(1.5), textAlign: 'center' },
}))
