import { useEffect } from 'react'
import { ActivityIndicator, Animated, StyleSheet, Text, View } from 'react-native'

import { OverlayHost } from './OverlayHost'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { useGuestAnimation } from '../../../ui-kit/overlay/useGuestAnimation'
import { useModalFocus } from '../../../ui-kit/overlay/useModalFocus'
import { scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

interface Props {
  activity?: Promise<unknown>
  bridge: OverlayBridge
  message: string
}

/** Covers the screen with a message while a task runs, or for a moment without one. Returns the task itself. */
export function showFullScreenSpinner<Activity extends Promise<unknown> | undefined>(message: string, activity?: Activity): Activity {
  void OverlayHost.show((bridge) => <FullScreenNotice activity={activity} bridge={bridge} message={message} />)
  return activity as Activity
}

function FullScreenNotice({ activity, bridge, message }: Props) {
  const view = useModalFocus(bridge)
  const shown = useGuestAnimation(bridge, { inMs: 300, outMs: 1000, onClear: () => {} })

  useEffect(() => {
    const end = () => bridge.resolve(undefined)
    if (activity != null) {
      activity.then(end, end)
      return
    }
    const timer = setTimeout(end, 3300)
    return () => clearTimeout(timer)
  }, [activity, bridge])

  return (
    <Animated.View
      ref={view}
      aria-busy={activity != null}
      role="alert"
      style={[StyleSheet.absoluteFill, styles.layer, { opacity: Animated.multiply(shown, 0.9) }]}
      tabIndex={-1}
    >
      <View style={[StyleSheet.absoluteFill, styles.shade]} />
      <View style={styles.box}>
        <Text style={styles.message}>{message}</Text>
        {activity == null ? null : <ActivityIndicator color={THEME.COLORS.ACCENT_MINT} style={styles.spinner} />}
      </View>
    </Animated.View>
  )
}

const unit = scale(13)
const styles = StyleSheet.create({
  layer: { outlineStyle: 'solid', outlineWidth: 0, alignItems: 'center', justifyContent: 'center', padding: unit },
  shade: { backgroundColor: THEME.COLORS.SHADOW, opacity: THEME.OPACITY.MODAL_DARKNESS },
  box: {
    alignItems: 'center',
    backgroundColor: THEME.COLORS.GRAY_3,
    borderRadius: 1.5 * unit,
    flexDirection: 'row',
    maxWidth: 32 * unit,
    padding: unit,
  },
  message: { color: THEME.COLORS.BLACK, flexShrink: 1, fontFamily: THEME.FONTS.DEFAULT, fontSize: unit, textAlign: 'center' },
  spinner: { marginLeft: unit },
})
