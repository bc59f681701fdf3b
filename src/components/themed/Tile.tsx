import AntDesign from '@expo/vector-icons/AntDesign'
import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, View } from 'react-native'

import { showError } from './showError'
import { showToast } from './showToast'
import { ZelkText } from './ZelkText'
import { clipboard } from '../../../platform/clipboard'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  type: 'loading' | 'static' | 'copy' | 'editable' | 'questionable' | 'touchable'
  title?: string
  body?: unknown
  error?: boolean
  contentPadding?: boolean
  children?: ReactNode
  onPress?: () => void
}

const cornerIcons = { copy: 'copy', editable: 'edit', questionable: 'question' } as const

const copy = (text: string) => clipboard.setText(text).then(() => showToast(strings.fragment_copied), showError)

/** A titled block of information over a thin line; what a tap does depends on its type. */
export function Tile({ type, title, body, error = false, contentPadding = true, children, onPress }: Props) {
  const styles = getStyles(useTheme())
  const text = typeof body === 'string' ? body : undefined
  const cornerIcon = type in cornerIcons ? cornerIcons[type as keyof typeof cornerIcons] : undefined
  const loading = type === 'loading'

  let handlePress = type === 'static' || loading ? undefined : onPress
  if (type === 'copy') handlePress = text ? () => void copy(text) : undefined

  const content = (
    <>
      <View style={styles.container}>
        <View style={[styles.content, contentPadding && styles.contentPadding]}>
          {cornerIcon == null ? null : <AntDesign aria-hidden name={cornerIcon} style={styles.cornerIcon} />}
          <ZelkText style={error && !loading ? styles.errorTitle : styles.title}>{title}</ZelkText>
          {loading ? <ActivityIndicator color={styles.body.color} size="large" style={styles.spinner} /> : null}
          {loading || text == null ? null : (
            <ZelkText numberOfLines={3} style={styles.body}>
              {text}
            </ZelkText>
          )}
          {loading ? null : children}
        </View>
        {type === 'touchable' ? <AntDesign aria-hidden name="right" style={styles.chevron} /> : null}
      </View>
      <View style={styles.divider} />
    </>
  )
  return handlePress == null ? (
    <View>{content}</View>
  ) : (
    <Pressable role="button" onPress={handlePress}>
      {content}
    </Pressable>
  )
}

const getStyles = cacheStyles((theme) => {
  const { rem } = theme
  return {
    container: {
      alignItems: 'center',
      backgroundColor: theme.tileBackground,
      flexDirection: 'row',
      marginTop: rem(1),
      paddingBottom: rem(1),
      paddingHorizontal: rem(1),
    },
    content: { flex: 1 },
    contentPadding: { paddingLeft: rem(0.25) },
    cornerIcon: { color: theme.iconTappable, fontSize: rem(0.75), height: rem(0.75), position: 'absolute', right: 0, top: rem(0.25), width: rem(0.75) },
    title: { color: theme.secondaryText, fontSize: rem(0.75), paddingBottom: rem(0.25) },
    errorTitle: { color: theme.dangerText, fontSize: rem(0.75) },
    body: { color: theme.primaryText },
    spinner: { marginTop: rem(0.25) },
    chevron: { color: theme.iconTappable, fontSize: rem(1), marginHorizontal: rem(0.5) },
    divider: { borderBottomColor: theme.lineDivider, borderBottomWidth: theme.thinLineWidth, height: theme.thinLineWidth, marginLeft: rem(1) },
  }
})
