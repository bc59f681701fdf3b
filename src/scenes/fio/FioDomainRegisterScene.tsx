import Ionicons from '@expo/vector-icons/Ionicons'
import { useState } from 'react'

import { RegisterForm } from './RegisterForm'
import { useNameCheck } from './useNameCheck'
import type { NameAnswer } from './useNameCheck'
import { useOwnerWallet } from './useOwnerWallet'
import { useRegistration } from './useRegistration'
import { isFioDomain } from '../../../core-shim/types/fioNames'
import { ZelkText } from '../../components/themed/ZelkText'
import { getFioConfigMethods } from '../../helpers/fio/fioNames'
import { strings } from '../../locales/strings'
import { FIO_DOMAIN_REGISTER_SELECT_WALLET } from '../../navigation/sceneKeys'
import type { FIO_DOMAIN_REGISTER } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The first step to a FIO domain: its name, and whether it is still free. */
export function FioDomainRegisterScene({ navigation }: SceneProps<typeof FIO_DOMAIN_REGISTER>) {
  const styles = getStyles(useTheme())
  const fioPlugin = useSelector((state) => state.core.account.currencyConfig.fio)
  const owner = useOwnerWallet()
  const [{ attempt, fioDomain }, setDomain] = useState({ attempt: 0, fioDomain: '' })
  useRegistration(fioDomain, navigation)

  async function checkFioDomain(): Promise<NameAnswer> {
    if (!isFioDomain(fioDomain)) return { error: strings.warning_alphanumeric }
    try {
      const isAvailable = await getFioConfigMethods(fioPlugin).validateAccount?.(fioDomain, true)
      return isAvailable === true ? {} : { error: strings.fio_address_register_screen_not_available }
    } catch {
      return { error: strings.fio_address_register_screen_cant_check }
    }
  }
  const check = useNameCheck(fioDomain !== '' ? `${attempt} ${fioDomain}` : undefined, checkFioDomain)

  return (
    <RegisterForm
      check={check}
      checkingText={strings.loading}
      logo={<Ionicons aria-hidden name="at" style={styles.logo} />}
      name={fioDomain}
      nameLabel={strings.fio_domain_label}
      nameTitle={strings.fio_domain_choose_label}
      owner={owner}
      texts={
        <>
          <ZelkText numberOfLines={3} style={styles.text}>
            {strings.fio_domain_reg_text}
          </ZelkText>
          <ZelkText numberOfLines={8} style={styles.text}>
            {strings.fio_domain_reg_descr}
          </ZelkText>
        </>
      }
      title={strings.title_register_fio_domain}
      onChangeName={(name) => setDomain({ attempt: attempt + 1, fioDomain: name })}
      onNext={(selectedWallet) => navigation.navigate(FIO_DOMAIN_REGISTER_SELECT_WALLET, { fioDomain, selectedWallet })}
    />
  )
}

const getStyles = cacheStyles(({ icon, rem, secondaryText }) => ({
  logo: { color: icon, fontSize: rem(2) },
  text: { color: secondaryText, marginHorizontal: rem(1), marginTop: rem(1) },
}))
