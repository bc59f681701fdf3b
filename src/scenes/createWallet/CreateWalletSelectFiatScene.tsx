import { Image, View } from 'react-native'

import { SearchScene } from './SearchScene'
import { SelectableRow } from '../../components/themed/SelectableRow'
import { FIAT_COUNTRY } from '../../helpers/countries'
import { getSupportedFiats } from '../../helpers/fiat'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { CREATE_WALLET_ACCOUNT_SETUP, CREATE_WALLET_NAME } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_SELECT_FIAT } from '../../navigation/sceneKeys'
import type { GuiFiatType } from '../../navigation/sceneParams'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { getDefaultFiat } from '../../state/selectors/fiatTotal'
import { useTheme } from '../../theme/themeContext'

/** The fiat currency in which the new wallet shows its worth. */
export function CreateWalletSelectFiatScene({ navigation, route }: SceneProps<typeof CREATE_WALLET_SELECT_FIAT>) {
  const { selectedWalletType, cleanedPrivateKey } = route.params
  const { rem } = useTheme()
  const rows = getSupportedFiats(useSelector(getDefaultFiat)).filter(({ value }) => FIAT_COUNTRY[value] != null)

  function handlePress(selectedFiat: GuiFiatType): void {
    const { needsAccountNameSetup } = getSpecialCurrencyInfo(selectedWalletType.walletType)
    if (needsAccountNameSetup && !cleanedPrivateKey) navigation.push(CREATE_WALLET_ACCOUNT_SETUP, { selectedWalletType, selectedFiat })
    else navigation.push(CREATE_WALLET_NAME, { selectedWalletType, selectedFiat, cleanedPrivateKey })
  }
  return (
    <SearchScene
      getKey={(fiat) => fiat.value}
      getTexts={(fiat) => [fiat.label]}
      label={strings.fragment_wallets_addwallet_fiat_hint}
      renderRow={(fiat) => {
        const uri = FIAT_COUNTRY[fiat.value]?.logoUrl
        const size = { height: rem(2), width: rem(2) }
        return (
          <SelectableRow
            icon={uri ? <Image aria-hidden source={{ uri }} style={size} /> : <View style={size} />}
            subTitle={strings[`currency_label_${fiat.value}` as keyof typeof strings]}
            title={fiat.value}
            onPress={() => handlePress(fiat)}
          />
        )
      }}
      rows={rows}
      title={strings.title_create_wallet_select_fiat}
    />
  )
}
