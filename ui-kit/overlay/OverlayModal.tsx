import { useContext, useEffect, useEffectEvent, useId } from 'react'
import type { ReactNode } from 'react'
import { Animated, Platform, Pressable, StyleSheet, View, useWindowDimensions } from 'react-native'
import type { ViewStyle } from 'react-native'

import { backButton } from '../../platform/backButton'
import { FadingBlur } from '../../platform/FadingBlur'
import { PressShield } from '../PressShield'
import { fixSides, sidesToMargin, sidesToPadding } from '../sides'
import type { SidesInput } from '../sides'
import { BlurTarget } from './BlurTarget'
import { makeShadow, overhang } from './frameStyles'
import { ModalTitleId } from './ModalTitleId'
import { useOpenModal } from './openModals'
import type { OverlayBridge } from './OverlayBridge'
import { useGuestAnimation } from './useGuestAnimation'
import { useLeaving } from './useLeaving'
import { useModalFocus } from './useModalFocus'

interface Props {
  bridge: OverlayBridge<never>
  children?: ReactNode
  /** A tap on the underlay or the back button. */
  onCancel: () => void
  /** The host is cleared; a cancel when absent. */
  onClear?: () => void
  backgroundColor?: string
  /** Blurs the screen behind the box instead of colouring it. */
  blur?: 'light' | 'dark'
  borderRadius?: number
  /** A box in the middle instead of a sheet at the bottom. */
  center?: boolean
  /** Takes all the height there is, whatever the content. */
  fill?: boolean
  flexDirection?: ViewStyle['flexDirection']
  justifyContent?: ViewStyle['justifyContent']
  /** Its name for screen readers where it shows no title. */
  label?: string
  margin?: SidesInput
  maxHeight?: number
  maxWidth?: number
  overflow?: ViewStyle['overflow']
  padding?: SidesInput
  shadowOffset?: { width: number; height: number }
  shadowOpacity?: number
  shadowRadius?: number
  slideInMs?: number
  slideOutMs?: number
  /** The colour over the screen behind the box. */
  underlay?: string
}

export function OverlayModal({
  bridge,
  children,
  onCancel,
  onClear = onCancel,
  backgroundColor = 'white',
  blur,
  borderRadius = 10,
  center = false,
  fill = false,
  flexDirection,
  justifyContent,
  label,
  margin,
  maxHeight,
  maxWidth = 512,
  overflow = 'visible',
  padding,
  shadowOffset,
  shadowOpacity,
  shadowRadius = 10,
  slideInMs = 300,
  slideOutMs = 300,
  underlay = 'rgba(0, 0, 0, 0.75)',
}: Props) {
  useOpenModal()
  const box = useModalFocus(bridge)
  const titleId = useId()
  const blurTarget = useContext(BlurTarget)
  const window = useWindowDimensions()
  const shown = useGuestAnimation(bridge, { inMs: slideInMs, outMs: slideOutMs, onClear })
  const leaving = useLeaving(bridge)
  const handleCancel = () => {
    if (!leaving) onCancel()
  }
  const handleBack = useEffectEvent(() => {
    handleCancel()
    return true
  })

  useEffect(() => backButton.watch(() => handleBack()), [])
  useEffect(() => bridge.cover(), [bridge])

  const [top, right, bottom, left] = fixSides(padding, 0)
  const boxMargin = sidesToMargin(fixSides(margin, 0))
  return (
    <>
      {blur == null ? (
        <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: underlay, opacity: shown }]} />
      ) : (
        <FadingBlur opacity={shown} target={blurTarget} type={blur} />
      )}
      <Pressable accessible={false} aria-hidden style={StyleSheet.absoluteFill} tabIndex={-1} testID="underlay" onPress={handleCancel} />
      <View
        collapsable={false} // or its field would lose the focus before it leaves
        pointerEvents={leaving ? 'none' : 'box-none'}
        style={[styles.column, { justifyContent: center ? 'center' : 'flex-end', width: maxWidth }]}
      >
        <Animated.View
          ref={box}
          aria-label={Platform.OS === 'web' ? label : undefined} // Android would read it in place of what is inside
          aria-labelledby={titleId}
          aria-modal
          role="dialog"
          style={[
            styles.box,
            makeShadow(shadowRadius, shadowOpacity, shadowOffset),
            { backgroundColor, flexDirection, flexGrow: fill ? 1 : 0, justifyContent, maxHeight, overflow },
            { transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [window.height, 0] }) }] },
            boxMargin,
            sidesToPadding([top, right, center ? bottom : bottom + overhang, left]),
            center ? { borderRadius } : { borderTopLeftRadius: borderRadius, borderTopRightRadius: borderRadius, marginBottom: -overhang },
          ]}
          tabIndex={-1}
        >
          <ModalTitleId value={titleId}>{children}</ModalTitleId>
        </Animated.View>
      </View>
      <PressShield />
    </>
  )
}

const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', flexShrink: 1 },
  box: { flexShrink: 1, outlineStyle: 'solid', outlineWidth: 0 },
})
