/*
 * Lays two icons over each other and fades them in opposite directions, so that one appears while
 * the other goes. The colours come from the theme, positive for the enabled icon and warning for
 * the other.
 */
import type { ComponentType } from 'react'
import { View } from 'react-native'

import { Fade } from '../../components/themed/Fade'
import { cacheStyles, useTheme } from '../../theme/themeContext'

type Icon = ComponentType<{ color: string; size: number }>

interface Props {
  enabled: boolean
  enabledIcon: Icon
  disabledIcon: Icon
}

/** One of two icons; a change fades from one to the other. */
export function IconSignal({ enabled, enabledIcon: EnabledIcon, disabledIcon: DisabledIcon }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const size = theme.rem(1.1)
  return (
    <View style={styles.box}>
      <View style={styles.icon}>
        <Fade visible={enabled}>
          <EnabledIcon color={theme.positiveText} size={size} />
        </Fade>
      </View>
      <View style={styles.icon}>
        <Fade visible={!enabled}>
          <DisabledIcon color={theme.warningText} size={size} />
        </Fade>
      </View>
    </View>
  )
}

/**
 * Absolutely placed children add nothing to the size of their parent, so the box states its own.
 * Without it the signal would take no room in a row, and the text beside it would run over the
 * icons.
 */
const getStyles = cacheStyles(({ rem }) => ({
  box: { height: rem(1.1), width: rem(1.1) },
  icon: { left: 0, position: 'absolute', top: 0 },
}))
