import { useEffect, useState } from 'react'
import { ActivityIndicator, FlatList, Image } from 'react-native'
import { sprintf } from 'sprintf-js'

import { isFioAddress } from '../../../core-shim/types/fioNames'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { makeTurns } from '../../helpers/async'
import { FIO_ADDRESS_DELIMITER } from '../../helpers/constants'
import { ResolutionError } from '../../helpers/errors'
import { alphabeticalSort } from '../../helpers/filters'
import { getFioAddressCache } from '../../helpers/fio/fioAddressCache'
import { getFioConfigMethods } from '../../helpers/fio/fioNames'
import { isDomain, resolveDomain } from '../../helpers/resolveDomain'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ClickableRow } from '../themed/ClickableRow'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { OutlinedTextInput } from '../themed/OutlinedTextInput'
import { ThemedModal } from '../themed/ThemedModal'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  bridge: OverlayBridge<string | undefined>
  /** What is sent: a domain has an address for each currency. */
  currencyCode: string
  title?: string
  /** Offers the user's own FIO addresses in place of those met before. */
  useUserFioAddressesOnly?: boolean
  /** Offers no domains. */
  isFioOnly?: boolean
}

const checkDelay = 1000 // one question for a name, not for each of its letters

const statusOf = ({ code, domain, currencyTicker }: ResolutionError) => sprintf(strings[code as 'UnspecifiedCurrency'], domain, currencyTicker)

function findLogo(name: string) {
  if (isDomain(name)) return require('../../assets/ens_logo.png')
  return name.includes(FIO_ADDRESS_DELIMITER) ? require('../../assets/fio/fio_logo.png') : undefined
}

/** Resolves the address of the domain in the field, or the text itself. */
export function AddressModal({
  bridge,
  currencyCode,
  title = strings.address_modal_default_header,
  useUserFioAddressesOnly = false,
  isFioOnly = false,
}: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  const account = useSelector(({ core }) => core.account)
  const { fioAddresses, fioAddressesLoading } = useSelector(({ ui }) => ui.scenes.fioAddress)
  const [knownNames, setKnownNames] = useState<string[]>([])
  const [text, setText] = useState('')
  const [status, setStatus] = useState(strings.fragment_send_address)
  const [fieldError, setFieldError] = useState<string>()
  const [answer, setAnswer] = useState<{ address?: string }>() // about the domain in the field
  const [isSubmitted, setSubmitted] = useState(false)
  const [takeTurn] = useState(makeTurns)

  useEffect(() => {
    if (useUserFioAddressesOnly) void dispatch(refreshAllFioAddresses())
    else void getFioAddressCache(account).then(({ addresses }) => setKnownNames(Object.keys(addresses).filter((name) => addresses[name])))
  }, [account, dispatch, useUserFioAddressesOnly])
  useEffect(() => () => void takeTurn(), [takeTurn])
  const names = useUserFioAddressesOnly
    ? fioAddresses.map(({ name }) => name)
    : knownNames.filter((name) => findLogo(name) != null && !(isFioOnly && isDomain(name)))
  const found = names.filter((name) => name.toLowerCase().includes(text.toLowerCase())).sort(alphabeticalSort)

  const isResolving = isDomain(text) && answer == null
  useEffect(() => {
    if (isSubmitted && !isResolving) bridge.resolve(answer?.address ?? text)
  }, [answer, bridge, isResolving, isSubmitted, text])

  async function lookUpDomain(domain: string, isNewest: () => boolean) {
    setStatus(strings.resolving)
    try {
      const address = await resolveDomain(domain, currencyCode)
      if (!isNewest()) return
      setStatus(address)
      setAnswer({ address })
    } catch (error) {
      if (!isNewest()) return
      setAnswer({})
      if (error instanceof ResolutionError) setStatus(statusOf(error))
      else console.log('No answer about a domain:', String(error))
    }
  }
  async function checkFioAddress(name: string, isNewest: () => boolean) {
    const { doesAccountExist } = getFioConfigMethods(account.currencyConfig.fio)
    if (doesAccountExist == null) return
    setStatus(strings.resolving)
    await new Promise((resolve) => setTimeout(resolve, checkDelay))
    if (!isNewest()) return
    const problem = await doesAccountExist(name).then(
      (exists) => (exists ? undefined : strings.err_no_address_title),
      (error: unknown) => (error as Error).message,
    )
    if (!isNewest()) return
    setStatus(strings.fragment_send_address)
    setFieldError(problem)
  }
  function handleChange(newText: string) {
    const isNewest = takeTurn()
    setText(newText)
    setAnswer(undefined)
    setSubmitted(false)
    setFieldError(undefined)
    setStatus(strings.fragment_send_address)
    if (isDomain(newText)) void lookUpDomain(newText, isNewest)
    else if (!useUserFioAddressesOnly && isFioAddress(newText)) void checkFioAddress(newText, isNewest)
  }
  function handleSubmit() {
    if (fieldError == null) setSubmitted(true)
  }
  function handleChoice(name: string) {
    handleChange(name)
    setSubmitted(true)
  }
  const handleClose = () => bridge.resolve(undefined)

  return (
    <ThemedModal bridge={bridge} onCancel={handleClose}>
      <ModalTitle center>{title}</ModalTitle>
      <OutlinedTextInput
        aria-label={strings.fragment_send_address}
        autoCapitalize="none"
        autoCorrect={false}
        error={fieldError}
        label={status}
        marginRem={[1, 0.5]}
        returnKeyType="search"
        value={text}
        onChangeText={handleChange}
        onSubmitEditing={handleSubmit}
      />
      {fioAddressesLoading && useUserFioAddressesOnly && names.length === 0 ? (
        <ActivityIndicator color={theme.iconTappable} style={styles.spinner} />
      ) : (
        <FlatList
          data={found}
          initialNumToRender={24}
          keyboardShouldPersistTaps="handled"
          keyExtractor={(name) => name}
          renderItem={({ item: name }) => (
            <ClickableRow autoHeight paddingRem={[0.75, 0.5]} onPress={() => handleChoice(name)}>
              <Image aria-hidden source={findLogo(name)} style={styles.logo} />
              <ZelkText numberOfLines={0} style={styles.name}>
                {name}
              </ZelkText>
            </ClickableRow>
          )}
          style={styles.list}
        />
      )}
      <MainButton alignSelf="center" busy={isSubmitted && isResolving} label={strings.submit} marginRem={0.5} type="secondary" onPress={handleSubmit} />
      <ModalCloseArrow onPress={handleClose} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  list: { flexGrow: 0, flexShrink: 1 },
  logo: { height: rem(1.5), marginRight: rem(0.75), width: rem(1.5) },
  name: { flex: 1, minWidth: 0 },
  spinner: { margin: rem(1) },
}))
