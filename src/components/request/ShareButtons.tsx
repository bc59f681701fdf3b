import { View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { showError } from '../themed/showError'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  fioAddressModal: () => Promise<void>
  copyToClipboard: () => Promise<void>
  shareViaShare: () => Promise<void>
}

/** The ways to hand a request to somebody. */
export function ShareButtons({ fioAddressModal, copyToClipboard, shareViaShare }: Props) {
  const styles = getStyles(useTheme())
  const renderButton = (icon: string, label: string, press: () => Promise<void>) => (
    <Touchable style={styles.button} onPress={() => void press().catch(showError)}>
      <Fontello aria-hidden name={icon} style={styles.icon} />
      <ZelkText style={styles.label}>{label}</ZelkText>
    </Touchable>
  )
  return (
    <View style={styles.row}>
      {renderButton('FIO-geometric', strings.fio_reject_request_title, fioAddressModal)}
      {renderButton('Copy-icon', strings.fragment_request_copy_title, copyToClipboard)}
      {renderButton('group-(2)', strings.string_share, shareViaShare)}
    </View>
  )
}

const getStyles = cacheStyles(({ iconTappable, rem }) => ({
  row: { flexDirection: 'row', marginVertical: rem(1) },
  button: { alignItems: 'center', flex: 1 },
  icon: { color: iconTappable, fontSize: rem(1.5), marginBottom: rem(0.5) },
  label: { fontSize: rem(0.75), textAlign: 'center' },
}))
