/*
 * Supplies the text pieces of the login UI's modals. `ThemedText` sets font, colour and size, and
 * the title and message build on it. The inline pieces set one property each and inherit the rest
 * from the text around them, so they belong inside another text.
 */
import { useContext } from 'react'
import type { ReactNode } from 'react'
import { Text } from 'react-native'
import type { TextProps } from 'react-native'

import { ModalTitleId } from '../../../../ui-kit/overlay/ModalTitleId'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  children?: ReactNode
}

/**
 * The caller's style comes last and wins: the title's 1.25 rem replaces the 1 rem set here, while
 * the colour and font stay.
 */
export const ThemedText = ({ style, ...rest }: TextProps) => <Text style={[getStyles(useTheme()).text, style]} {...rest} />

/** The heading of a modal. */
export const TitleText = ({ children }: Props) => (
  <ThemedText nativeID={useContext(ModalTitleId)} role="heading" style={getStyles(useTheme()).title}>
    {children}
  </ThemedText>
)

export const MessageText = ({ children, selectable }: Props & { selectable?: boolean }) => (
  <ThemedText selectable={selectable} style={getStyles(useTheme()).message}>
    {children}
  </ThemedText>
)

// The rest stand inside another text and take everything else from it.

export const Strong = ({ children }: Props) => <Text style={getStyles(useTheme()).strong}>{children}</Text>

export const Warning = ({ children }: Props) => <Text style={getStyles(useTheme()).warning}>{children}</Text>

/**
 * Importing this by its own name hides the global `Error` in that module, as it does in this one.
 */
export const Error = ({ children }: Props) => <Text style={getStyles(useTheme()).error}>{children}</Text>

const getStyles = cacheStyles(({ dangerText, fontFamily, primaryText, rem, warningText }) => ({
  text: { color: primaryText, fontFamily, fontSize: rem(1) },
  title: { fontSize: rem(1.25), margin: rem(0.5), textAlign: 'center' },
  message: { margin: rem(0.5), textAlign: 'left' },
  strong: { fontWeight: 'bold' },
  warning: { color: warningText },
  error: { color: dangerText },
}))
