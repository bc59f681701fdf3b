import { SearchScene } from './SearchScene'
import { showSystemAlert } from '../../../platform/systemAlert'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { SelectableRow } from '../../components/themed/SelectableRow'
import { getCreateWalletTypes } from '../../helpers/createWalletTypes'
import type { CreateWalletType } from '../../helpers/createWalletTypes'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { CREATE_WALLET_CHOICE, CREATE_WALLET_SELECT_FIAT } from '../../navigation/sceneKeys'
import type { CREATE_WALLET_SELECT_CRYPTO } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'

const isXrp = ({ currencyCode }: CreateWalletType) => currencyCode.toUpperCase() === 'XRP'

/** The new wallet's first step. */
export function CreateWalletSelectCryptoScene({ navigation }: SceneProps<typeof CREATE_WALLET_SELECT_CRYPTO>) {
  const { rem } = useTheme()
  const account = useSelector(({ core }) => core.account)
  const rows = getCreateWalletTypes(account).filter(({ walletType }) => !getSpecialCurrencyInfo(walletType).keysOnlyMode)

  function handlePress({ walletType }: CreateWalletType): void {
    // a currency can be switched off while its row still shows
    const selectedWalletType = getCreateWalletTypes(account).find((type) => type.walletType === walletType)
    if (selectedWalletType == null) return void showSystemAlert(strings.create_wallet_invalid_input, strings.create_wallet_select_valid_crypto)
    const { isImportKeySupported } = getSpecialCurrencyInfo(walletType)
    navigation.push(isImportKeySupported == null ? CREATE_WALLET_SELECT_FIAT : CREATE_WALLET_CHOICE, { selectedWalletType })
  }
  return (
    <SearchScene
      getKey={(type) => type.walletType}
      getTexts={(type) => [type.currencyName, type.currencyCode]}
      label={strings.create_wallet_choose_crypto}
      renderRow={(type) => (
        <SelectableRow
          icon={<CurrencyIcon currencyCode={type.currencyCode} size={rem(2)} uri={type.symbolImageDarkMono} />}
          subTitle={isXrp(type) ? 'Ripple' : type.currencyName}
          title={type.currencyCode}
          onPress={() => handlePress(type)}
        />
      )}
      rows={rows}
      title={strings.title_create_wallet_select_crypto}
    />
  )
}
