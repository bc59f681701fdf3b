import Ionicons from '@expo/vector-icons/Ionicons'

import { RegistrationPayment } from './RegistrationPayment'
import { useRegistration } from './useRegistration'
import { getDomainRegInfo } from '../../helpers/fio/registrationPrice'
import { strings } from '../../locales/strings'
import { FIO_DOMAIN_CONFIRM } from '../../navigation/sceneKeys'
import type { FIO_DOMAIN_REGISTER_SELECT_WALLET } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Where a FIO domain is paid for. */
export function FioDomainRegisterSelectWalletScene({ navigation, route }: SceneProps<typeof FIO_DOMAIN_REGISTER_SELECT_WALLET>) {
  const { fioDomain, selectedWallet } = route.params
  const styles = getStyles(useTheme())
  useRegistration(fioDomain, navigation)
  return (
    <RegistrationPayment
      explanation={strings.fio_domain_wallet_selection_text}
      getPrice={(fioPlugin, denomination) => getDomainRegInfo(fioPlugin, fioDomain, selectedWallet, denomination)}
      isPriceFirst
      logo={<Ionicons aria-hidden name="at" style={styles.logo} />}
      name={fioDomain}
      nameLabel={strings.fio_domain_label}
      notes={strings.title_register_fio_domain}
      selectedWallet={selectedWallet}
      onPayInFio={(paymentWallet, fee, ownerPublicKey) => navigation.navigate(FIO_DOMAIN_CONFIRM, { fioName: fioDomain, paymentWallet, fee, ownerPublicKey })}
    />
  )
}

const getStyles = cacheStyles(({ icon, rem }) => ({ logo: { alignSelf: 'center', color: icon, fontSize: rem(3.25), marginTop: rem(1) } }))
