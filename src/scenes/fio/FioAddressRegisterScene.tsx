import { useEffect, useEffectEvent, useState } from 'react'
import { Image } from 'react-native'
import { sprintf } from 'sprintf-js'

import { DomainListModal } from './DomainListModal'
import { RegisterForm } from './RegisterForm'
import { useNameCheck } from './useNameCheck'
import type { NameAnswer } from './useNameCheck'
import { useOwnerWallet } from './useOwnerWallet'
import { useRegistration } from './useRegistration'
import { isFioName } from '../../../core-shim/types/fioNames'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showFioExpiredModal } from '../../actions/fio/domainExpiry'
import { ClickableText } from '../../components/themed/ClickableText'
import { Fontello } from '../../components/themed/Fontello'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { FIO_ADDRESS_DELIMITER, FIO_DOMAIN_DEFAULT } from '../../helpers/constants'
import { isExpired } from '../../helpers/fio/fioExpiry'
import { checkIsDomainPublic, findFioErrorName, getFioConfigMethods } from '../../helpers/fio/fioNames'
import { openLink } from '../../helpers/openLink'
import { strings } from '../../locales/strings'
import { FIO_ADDRESS_REGISTER_SELECT_WALLET, FIO_NAME_CONFIRM } from '../../navigation/sceneKeys'
import type { FIO_ADDRESS_REGISTER } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { holdAccount } from '../../state/holdAccount'
import { useSelector, useStore } from '../../state/hooks'
import type { FioDomain } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const toPublicDomain = ({ domain, free }: { domain: string; free: boolean }): FioDomain => ({ ...FIO_DOMAIN_DEFAULT, name: domain, isFree: free })
const isDefault = ({ name }: FioDomain) => name === FIO_DOMAIN_DEFAULT.name

/** The first step to a FIO address: its name, its domain, and whether both are still free. */
export function FioAddressRegisterScene({ navigation }: SceneProps<typeof FIO_ADDRESS_REGISTER>) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { getState } = useStore()
  const fioPlugin = useSelector((state) => state.core.account.currencyConfig.fio)
  const owner = useOwnerWallet()
  const [fioAddress, setFioAddress] = useState('')
  const [publicDomains, setPublicDomains] = useState<FioDomain[]>()
  const [picked, setPicked] = useState<FioDomain>()
  const [attempt, setAttempt] = useState(0)
  const [showFreeAddressLink, setShowFreeAddressLink] = useState(false)
  const selectedDomain: FioDomain = picked ?? publicDomains?.[0] ?? FIO_DOMAIN_DEFAULT
  const fullAddress = `${fioAddress}${FIO_ADDRESS_DELIMITER}${selectedDomain.name}`
  useRegistration(fullAddress, navigation)
  const { fallbackRef = '', fioAddressRegUrl = '', freeAddressRef = '' } = fioPlugin?.currencyInfo.defaultSettings ?? {}

  const loadDomains = useEffectEvent(async () => {
    const getDomains = async (referralCode: string) => (await getFioConfigMethods(fioPlugin).getDomains?.(referralCode)) ?? []
    const onFailure = (error: unknown) => console.log(`Could not load the public FIO domains: ${String(error)}`)
    await Promise.all([
      getDomains(fallbackRef)
        .then((list) => {
          const domains = list.map(toPublicDomain)
          setPublicDomains([...domains.filter(isDefault), ...domains.filter((domain) => !isDefault(domain))])
        }, onFailure)
        .finally(() => setPublicDomains((current) => current ?? [])),
      getDomains(freeAddressRef).then((list) => setShowFreeAddressLink(list.some(({ free }) => free)), onFailure),
    ])
  })
  useEffect(() => void loadDomains(), [])

  async function checkFioAddress(): Promise<NameAnswer> {
    if (selectedDomain.walletId === '') {
      try {
        await checkIsDomainPublic(fioPlugin, selectedDomain.name)
      } catch (error) {
        showError(error)
        return { error: strings.fio_address_register_screen_not_available }
      }
    }
    if (!isFioName(fioAddress)) return { error: strings.warning_alphanumeric }
    try {
      const isAvailable = await getFioConfigMethods(fioPlugin).validateAccount?.(fullAddress)
      return isAvailable === true ? {} : { error: strings.fio_address_register_screen_not_available }
    } catch (error) {
      const isRefused = findFioErrorName(fioPlugin, error) != null
      return { error: isRefused ? strings.fio_error_invalid_address : strings.fio_address_register_screen_cant_check }
    }
  }
  const hasQuestion = fioAddress !== '' || picked != null
  const check = useNameCheck(hasQuestion ? `${attempt} ${fullAddress}` : undefined, checkFioAddress)

  async function selectFioDomain() {
    if (publicDomains == null) return
    const domain = await OverlayHost.show<FioDomain | null | undefined>((bridge) => <DomainListModal bridge={bridge} publicDomains={publicDomains} />)
    if (domain == null) return
    const { account, isHere } = holdAccount(getState)
    const domainWallet = account.currencyWallets[domain.walletId]
    if (domainWallet != null && isExpired(domain.expiration)) await showFioExpiredModal(domainWallet, domain, isHere)
    else setPicked(domain)
  }
  function handleNext(wallet: ZelkCurrencyWallet) {
    const { publicKey } = wallet.publicWalletInfo.keys
    if (selectedDomain.isFree) navigation.navigate(FIO_NAME_CONFIRM, { fioName: fullAddress, paymentWallet: wallet, fee: 0, ownerPublicKey: publicKey })
    else navigation.navigate(FIO_ADDRESS_REGISTER_SELECT_WALLET, { fioAddress: fullAddress, selectedWallet: wallet, selectedDomain })
  }
  async function registerFreeAddress() {
    if (owner.wallet == null) return
    const url = `${fioAddressRegUrl}${freeAddressRef}?publicKey=${owner.wallet.publicWalletInfo.keys.publicKey}`
    await openLink(url).catch(() => showError(sprintf(strings.open_url_err, url)))
  }

  return (
    <RegisterForm
      check={check}
      checkingText={strings.validating}
      footer={
        showFreeAddressLink && owner.wallet != null ? (
          <ClickableText
            icon={<Fontello aria-hidden color={theme.iconTappable} name="register-new-fio-icon" size={theme.rem(1)} />}
            label={strings.fio_address_reg_free}
            marginRem={1}
            onPress={registerFreeAddress}
          />
        ) : null
      }
      logo={<Image aria-hidden resizeMode="contain" source={theme.fioAddressLogo} style={styles.logo} />}
      name={fioAddress}
      nameLabel={strings.fio_address_register_form_field_label}
      nameTitle={strings.fio_address_choose_label}
      owner={owner}
      placeholder={strings.fio_address_register_placeholder}
      texts={
        <>
          <ZelkText numberOfLines={2} style={styles.title}>
            {strings.fio_address_first_screen_title}
          </ZelkText>
          <ZelkText numberOfLines={3} style={styles.text}>
            {strings.fio_address_features}
          </ZelkText>
          <ZelkText numberOfLines={5} style={styles.text}>
            {strings.fio_address_first_screen_end}
          </ZelkText>
        </>
      }
      title={strings.title_fio_address_confirmation}
      onChangeName={(name) => {
        setFioAddress(name)
        setAttempt(attempt + 1)
      }}
      onNext={handleNext}
    >
      <Tile
        body={publicDomains == null ? strings.loading : `${FIO_ADDRESS_DELIMITER}${selectedDomain.name}`}
        title={strings.fio_address_choose_domain_label}
        type="touchable"
        onPress={() => void selectFioDomain()}
      />
    </RegisterForm>
  )
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  logo: { height: rem(3.25), width: rem(3.25) },
  title: { marginHorizontal: rem(1), marginTop: rem(0.5), textAlign: 'center' },
  text: { color: secondaryText, marginHorizontal: rem(1), marginTop: rem(1) },
}))
