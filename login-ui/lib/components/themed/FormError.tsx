/*
 * Draws a bordered box with an info icon and a text, in the danger colour or, with `isWarning`, in
 * the warning colour. With a title, the title stands beside the icon and the children go below it;
 * without one, the children take the title's place and its bold style. The box is a polite live
 * region, so a screen reader can announce a text that changes in it.
 */
import Feather from '@expo/vector-icons/Feather'
import { View } from 'react-native'

import { ZelkText } from './ZelkText'
import { remToMargin } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  children?: string | null
  /** Without it the text itself is the headline. */
  title?: string
  isWarning?: boolean
  /** Keeps the place of a text that may come. */
  invisible?: boolean
  titleNumberOfLines?: number
  numberOfLines?: number
  marginRem?: SidesInput
}

/** What is wrong with a form, in a box. */
export function FormError({ children, title, isWarning = false, invisible = false, titleNumberOfLines = 0, numberOfLines = 0, marginRem }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const color = isWarning ? theme.warningText : theme.dangerText
  // An empty title counts as none; otherwise the headline would be blank and the message pushed
  // below it.
  const hasTitle = title != null && title !== ''
  return (
    <View
      aria-hidden={invisible}
      aria-live="polite"
      style={[styles.box, { borderColor: color, opacity: invisible ? 0 : 1 }, remToMargin(marginRem, 0.5, theme.rem)]}
    >
      <View style={styles.row}>
        <Feather aria-hidden color={color} name="info" size={theme.rem(1.1)} />
        <ZelkText numberOfLines={titleNumberOfLines} style={[styles.title, { color }]}>
          {hasTitle ? title : children}
        </ZelkText>
      </View>
      {hasTitle ? (
        <ZelkText numberOfLines={numberOfLines} style={[styles.description, { color }]}>
          {children}
        </ZelkText>
      ) : null}
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, rem }) => ({
  box: { alignItems: 'flex-start', borderRadius: rem(0.25), borderWidth: 0.25, padding: rem(1) },
  row: { alignItems: 'center', flexDirection: 'row' },
  title: { flexShrink: 1, fontFamily: fontFaceBold, fontSize: rem(0.75), marginLeft: rem(0.75) },
  description: { fontSize: rem(0.75), marginTop: rem(0.25) },
}))
