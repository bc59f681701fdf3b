/*
 * Shows a searchable list of domains and settles the bridge with the user's pick. Tapping a row
 * gives that domain, submitting the search text gives a known domain or one made from the name,
 * and the last row gives null and opens domain registration.
 */
import { View } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { ClickableRow } from '../../components/themed/ClickableRow'
import { ClickableText } from '../../components/themed/ClickableText'
import { DividerLine } from '../../components/themed/DividerLine'
import { Fontello } from '../../components/themed/Fontello'
import { ListModal } from '../../components/themed/ListModal'
import { ZelkText } from '../../components/themed/ZelkText'
import { FIO_ADDRESS_DELIMITER, FIO_DOMAIN_DEFAULT } from '../../helpers/constants'
import { alphabeticalSort } from '../../helpers/filters'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { FIO_DOMAIN_REGISTER } from '../../navigation/sceneKeys'
import { useSelector } from '../../state/hooks'
import type { FioDomain } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  /**
   * A domain is the pick; null means that the user went off to register one, so the caller should
   * not go on with an address.
   */
  bridge: OverlayBridge<FioDomain | null | undefined>
  publicDomains: FioDomain[]
}

/** Picks the domain of a new address: a public one, one of the user's own, or any other by its name. */
export function DomainListModal({ bridge, publicDomains }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const userDomains = useSelector((state) => state.ui.scenes.fioAddress.fioDomains)
  // Public domains come first, in the order given. The user's own are copied before sorting,
  // because sort works in place and would reorder the array held in the store.
  const domains = [...publicDomains, ...[...userDomains].sort((a, b) => alphabeticalSort(a.name, b.name))]

  function handleSubmit(text: string) {
    // Brings the text to the form in which names are compared, so capitals, outer spaces and the
    // delimiter that the rows show don't prevent a match.
    const name = text.trim().replace(FIO_ADDRESS_DELIMITER, '').toLowerCase()
    // With nothing left to look up, the modal stays open.
    if (name === '') return
    // A listed domain is returned as it is, with its own fields. Any other name gets the default
    // domain's fields, and name must come after the spread or the default's would win.
    bridge.resolve(domains.find((domain) => domain.name === name) ?? { ...FIO_DOMAIN_DEFAULT, name })
  }
  function handleRegister() {
    bridge.resolve(null)
    Actions.push(FIO_DOMAIN_REGISTER)
  }
  // The undefined entry at the end of rowsData stands for the registration row. The filter keeps
  // it only while the search text is empty.
  const renderRow = (domain?: FioDomain) =>
    domain == null ? (
      <>
        <DividerLine marginRem={[0, 0.5]} />
        <ClickableText
          icon={<Fontello aria-hidden color={theme.iconTappable} name="register-custom-fio" size={theme.rem(1)} />}
          label={strings.fio_address_list_domain_register}
          marginRem={0.5}
          onPress={handleRegister}
        />
      </>
    ) : (
      <ClickableRow autoHeight paddingRem={[0.75, 1]} onPress={() => bridge.resolve(domain)}>
        <View style={styles.label}>
          <ZelkText numberOfLines={0}>{`${FIO_ADDRESS_DELIMITER}${domain.name}`}</ZelkText>
        </View>
        {domain.isFree ? <ZelkText style={styles.free}>{strings.fio_domain_free.toUpperCase()}</ZelkText> : null}
      </ClickableRow>
    )

  return (
    <ListModal<FioDomain | undefined>
      autoCapitalize="none"
      bridge={bridge as OverlayBridge<any>}
      label={strings.fio_domain_label}
      returnKeyType="search"
      rowComponent={renderRow}
      rowDataFilter={(text, domain) => (domain == null ? text === '' : `${FIO_ADDRESS_DELIMITER}${domain.name}`.toLowerCase().includes(text.toLowerCase()))}
      rowsData={[...domains, undefined]}
      title={strings.fio_address_choose_domain_label}
      onSubmitEditing={handleSubmit}
    />
  )
}

const getStyles = cacheStyles(({ negativeText }) => ({
  label: { flex: 1 },
  free: { color: negativeText },
}))
