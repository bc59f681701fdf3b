import type { ReactNode } from 'react'
import { ActivityIndicator, View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import { getCurrencyInfo } from '../../helpers/tokens'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Gradient } from '../themed/Gradient'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  currencyCode: string
  children?: ReactNode
  editIcon?: ReactNode
  gradient?: boolean
  icon?: ReactNode
  walletId?: string
  /** Instead of the wallet's own name, or of "My Bitcoin" where there is no wallet. */
  walletName?: string
  longPressLabel?: string
  onLongPress?: () => void
  onPress?: () => void
}

/** A row that does nothing is no button. */
const still = { disabled: true, role: 'group' } as const

/** The plain row of a wallet or token; a spinner while its wallet is still loading. */
export function WalletListRow({ currencyCode, children, editIcon, gradient = false, icon, walletId, walletName, ...presses }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const isLoading = useSelector(({ ui }) => walletId != null && ui.wallets.byId[walletId] == null)
  const name = useSelector(({ ui }) => {
    if (walletName != null) return walletName
    const info = getCurrencyInfo(ui.settings.plugins.allCurrencyInfos, currencyCode)
    return ui.wallets.byId[walletId ?? '']?.name ?? `My ${info?.displayName ?? ''}`
  })
  const isStill = presses.onPress == null && presses.onLongPress == null
  const Box = gradient ? Gradient : View
  return (
    <Box style={gradient ? styles.padded : styles.plain}>
      <Touchable aria-busy={isLoading} aria-label={isLoading ? strings.loading : undefined} {...(isStill && still)} {...presses}>
        {isLoading ? (
          <ActivityIndicator color={theme.primaryText} size="large" style={styles.spinner} />
        ) : (
          <View style={styles.row}>
            <View style={styles.icon}>{icon}</View>
            <View style={styles.texts}>
              <View style={styles.title}>
                <ZelkText disableFontScaling style={styles.code}>
                  {currencyCode}
                </ZelkText>
                {editIcon == null ? null : <View style={styles.edit}>{editIcon}</View>}
              </View>
              <ZelkText disableFontScaling style={styles.name}>
                {name}
              </ZelkText>
            </View>
            {children}
          </View>
        )}
      </Touchable>
    </Box>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, modal, rem, secondaryText }) => ({
  padded: { paddingHorizontal: rem(1) },
  plain: { backgroundColor: modal },
  spinner: { height: rem(4.25), paddingHorizontal: rem(1.75) },
  row: { flexDirection: 'row', marginVertical: rem(1) },
  icon: { justifyContent: 'center', marginRight: rem(1) },
  texts: { flex: 1, marginRight: rem(0.5) },
  title: { alignItems: 'center', flexDirection: 'row' },
  code: { fontFamily: fontFaceMedium },
  edit: { marginLeft: rem(0.75) },
  name: { color: secondaryText, fontSize: rem(0.75) },
}))
