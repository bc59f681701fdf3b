import { useEffect, useEffectEvent, useState } from 'react'
import { Platform, Text, useColorScheme } from 'react-native'

import { DateField } from '../../../platform/DateField'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../ui-kit/overlay/OverlayModal'
import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  bridge: OverlayBridge<Date>
  initialValue: Date
  label: string
}

/** The system's dialog. */
export function DateModalAndroid({ bridge, initialValue, label }: Props) {
  function settle(date: Date) {
    bridge.resolve(date)
    bridge.remove()
  }
  const handleClear = useEffectEvent(() => settle(initialValue))
  useEffect(() => bridge.on('clear', () => handleClear()), [bridge])
  return <DateField isDark color="" fontFamily="" label={label} value={initialValue} onChange={settle} onDismiss={() => settle(initialValue)} />
}

function DateModalSheet({ bridge, initialValue, label }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const isDark = useColorScheme() === 'dark'
  const color = isDark ? theme.dateModalTextDark : theme.dateModalTextLight
  const [date, setDate] = useState(initialValue)
  const handleDone = () => bridge.resolve(date)
  return (
    <OverlayModal
      backgroundColor={isDark ? theme.dateModalBackgroundDark : theme.dateModalBackgroundLight}
      borderRadius={0}
      bridge={bridge}
      label={label}
      onCancel={handleDone}
    >
      <Touchable style={styles.done} onPress={handleDone}>
        <Text style={[styles.doneText, { color }]}>{strings.string_done_cap}</Text>
      </Touchable>
      <DateField color={color} fontFamily={theme.fontFaceDefault} isDark={isDark} label={label} value={date} onChange={setDate} />
    </OverlayModal>
  )
}

/** Resolves the picked date, or the first one when none was picked. */
export const DateModal = Platform.OS === 'android' ? DateModalAndroid : DateModalSheet

const getStyles = cacheStyles(({ fontFaceDefault, rem }) => ({
  done: { alignSelf: 'flex-end', paddingHorizontal: rem(1), paddingVertical: rem(0.5) },
  doneText: { fontFamily: fontFaceDefault, fontSize: rem(1) },
}))
