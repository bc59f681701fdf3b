import { Image } from 'react-native'

import { RegistrationPayment } from './RegistrationPayment'
import { useRegistration } from './useRegistration'
import { getRegInfo } from '../../helpers/fio/registrationPrice'
import { strings } from '../../locales/strings'
import { FIO_NAME_CONFIRM } from '../../navigation/sceneKeys'
import type { FIO_ADDRESS_REGISTER_SELECT_WALLET } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Where a FIO address is paid for. On the user's own domain, the domain's wallet pays. */
export function FioAddressRegisterSelectWalletScene({ navigation, route }: SceneProps<typeof FIO_ADDRESS_REGISTER_SELECT_WALLET>) {
  const { fioAddress, selectedDomain, selectedWallet } = route.params
  const theme = useTheme()
  const styles = getStyles(theme)
  useRegistration(fioAddress, navigation)
  return (
    <RegistrationPayment
      explanation={strings.fio_address_wallet_selection_text}
      getPrice={(fioPlugin, denomination) => getRegInfo(fioPlugin, fioAddress, selectedWallet, selectedDomain, denomination)}
      logo={<Image aria-hidden resizeMode="contain" source={theme.fioAddressLogo} style={styles.logo} />}
      name={fioAddress}
      nameLabel={strings.fio_address_register_form_field_label}
      notes={strings.title_fio_address_confirmation}
      payerId={selectedDomain.walletId}
      selectedWallet={selectedWallet}
      onPayInFio={(paymentWallet, fee, ownerPublicKey) => navigation.navigate(FIO_NAME_CONFIRM, { fioName: fioAddress, paymentWallet, fee, ownerPublicKey })}
    />
  )
}

const getStyles = cacheStyles(({ rem }) => ({ logo: { alignSelf: 'center', height: rem(3.25), marginTop: rem(1), width: rem(3.25) } }))
