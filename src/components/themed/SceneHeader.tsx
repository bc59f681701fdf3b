import { useContext } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { ZelkText } from './ZelkText'
import { ModalTitleId } from '../../../ui-kit/overlay/ModalTitleId'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  title?: string
  underline?: boolean
  withTopMargin?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** The title at the top of a scene. */
export function SceneHeader({ title, underline = false, withTopMargin = false, style, children }: Props) {
  const styles = getStyles(useTheme())
  const titleId = useContext(ModalTitleId)
  return (
    <View style={[styles.header, withTopMargin && styles.topMargin, underline && styles.underline, style]}>
      {title == null ? null : (
        <ZelkText nativeID={titleId} role="heading" style={styles.title}>
          {title}
        </ZelkText>
      )}
      {children}
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, lineDivider, rem, thinLineWidth }) => ({
  header: { justifyContent: 'center', marginBottom: rem(0.5), marginLeft: rem(1), paddingBottom: rem(1) },
  topMargin: { marginTop: rem(1) },
  underline: { borderBottomColor: lineDivider, borderBottomWidth: thinLineWidth },
  title: { fontFamily: fontFaceMedium, fontSize: rem(1.2) },
}))
