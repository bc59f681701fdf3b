import { Image } from 'react-native'

import { deviceLocale } from '../../../platform/deviceLocale'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { COUNTRY_CODES, FLAG_LOGO_URL, getFlagFile } from '../../helpers/countries'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'
import { ListModal } from '../themed/ListModal'
import { SelectableRow } from '../themed/SelectableRow'

interface Props {
  bridge: OverlayBridge<string | undefined>
  countryCode?: string
}

type Country = (typeof COUNTRY_CODES)[number]

const isFound = (text: string, { name, filename = '', 'alpha-2': code }: Country) =>
  name.toLowerCase().includes(text.toLowerCase()) || filename.includes(text.toLowerCase()) || code.includes(text.toUpperCase())

/** Resolves the code of the country that the user picks. */
export function CountryListModal({ bridge, countryCode }: Props) {
  const { rem } = useTheme()
  const selectedCode = countryCode || deviceLocale.regionCode || 'US'
  const isSelected = (country: Country) => country['alpha-2'] === selectedCode
  const rows = [...COUNTRY_CODES.filter(isSelected), ...COUNTRY_CODES.filter((country) => !isSelected(country))]

  function handleSubmit(text: string) {
    const typed = text.toLowerCase()
    const row = rows.find(({ name, filename, 'alpha-2': code }) => [code, name, filename ?? code].some((known) => known.toLowerCase() === typed))
    bridge.resolve(row?.['alpha-2'] ?? selectedCode)
  }
  return (
    <ListModal
      bridge={bridge}
      label={strings.search_region}
      rowComponent={(country: Country) => (
        <SelectableRow
          arrowTappable
          autoWidthContent
          icon={<Image aria-hidden source={{ uri: `${FLAG_LOGO_URL}/${getFlagFile(country)}.png` }} style={{ height: rem(2), width: rem(2) }} />}
          subTitle={country['alpha-2']}
          title={country.name}
          onPress={() => bridge.resolve(country['alpha-2'])}
        />
      )}
      rowDataFilter={isFound}
      rowsData={rows}
      title={strings.buy_sell_crypto_select_country_button}
      onSubmitEditing={handleSubmit}
    />
  )
}
