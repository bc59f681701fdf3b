import type { ReactNode } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'

import { ShrinkText } from './ShrinkText'
import { Touchable } from './Touchable'
import { usePendingPress } from './usePendingPress'
import type { PressHandler } from './usePendingPress'

export interface PendingButtonProps {
  label?: string | null
  /** A longer label shrinks and is cut at last; 0 is no limit. */
  labelLines?: number
  /** Stays while a press is pending; the label and what stands around it give way to the spinner. */
  icon?: ReactNode
  before?: ReactNode
  after?: ReactNode
  disabled?: boolean
  spinner?: boolean
  /** Looks as while a press is pending, for a task that began elsewhere. */
  busy?: boolean
  style?: StyleProp<ViewStyle>
  labelStyle: TextStyle
  spinnerStyle: ViewStyle
  testID?: string
  /** May return a promise: the button takes no presses until it settles. */
  onPress?: PressHandler
  onError?: (error: unknown) => void
}

export function PendingButton(props: PendingButtonProps) {
  const { label, labelLines = 1, icon, before, after, disabled = false, spinner = false, busy = false, style, ...rest } = props
  const { labelStyle, spinnerStyle, testID, onPress, onError } = rest
  const [pressed, handlePress] = usePendingPress(onPress, onError)
  const pending = pressed || busy
  return (
    <Touchable
      aria-busy={pending}
      aria-label={pending ? (label ?? undefined) : undefined}
      disabled={disabled || pending}
      style={[styles.button, style, (disabled || pending) && styles.inactive]}
      testID={testID}
      onPress={handlePress}
    >
      {icon}
      {pending ? null : before}
      {pending || label == null ? null : (
        <ShrinkText minimumFontScale={0.75} numberOfLines={labelLines} style={[styles.label, labelStyle]}>
          {label}
        </ShrinkText>
      )}
      {pending ? null : after}
      {pending || spinner ? <ActivityIndicator color={labelStyle.color} style={spinnerStyle} /> : null}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  inactive: { opacity: 0.7 },
  label: { flexShrink: 1 },
})
