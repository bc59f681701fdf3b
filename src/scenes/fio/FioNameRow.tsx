import FontAwesome from '@expo/vector-icons/FontAwesome'
import type { ReactElement } from 'react'
import { View } from 'react-native'

import { ClickableRow } from '../../components/themed/ClickableRow'
import { ZelkText } from '../../components/themed/ZelkText'
import { formatDate } from '../../helpers/dateFormat'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  name: string
  /** Of a domain. */
  expiration?: string
  /** Of an address. */
  bundledTxs?: number
  icon: ReactElement
  onPress: () => void
}

function describe({ bundledTxs, expiration }: Props): string | undefined {
  if (expiration != null) return `${strings.fio_address_details_screen_expires} ${formatDate(new Date(expiration))}`
  if (bundledTxs != null) return `${strings.fio_address_details_screen_bundled_txs}: ${bundledTxs}`
}

export function FioNameRow(props: Props) {
  const styles = getStyles(useTheme())
  const details = describe(props)
  return (
    <ClickableRow autoHeight paddingRem={[0.75, 1]} onPress={props.onPress}>
      {props.icon}
      <View style={styles.texts}>
        <ZelkText numberOfLines={0}>{props.name}</ZelkText>
        {details == null ? null : <ZelkText style={styles.details}>{details}</ZelkText>}
      </View>
      <FontAwesome aria-hidden name="angle-right" style={styles.chevron} />
    </ClickableRow>
  )
}

const getStyles = cacheStyles(({ icon, rem, secondaryText }) => ({
  texts: { flex: 1 },
  details: { color: secondaryText, fontSize: rem(0.75) },
  chevron: { color: icon, fontSize: rem(1.5), marginLeft: rem(1) },
}))
