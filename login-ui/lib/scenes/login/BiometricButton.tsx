import { Platform, StyleSheet, Text } from 'react-native'

import { ImageButton } from './ImageButton'
import { FACE_ID, TOUCH_ID } from '../../assets/images'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { COLORS } from '../../theme/legacyConstants'
import type { Touch } from '../../types'

/** Nothing on a device without biometrics. */
export function BiometricButton({ disabled, touch, onPress }: { disabled: boolean; touch: Touch; onPress: () => void }) {
  if (touch === false) return null
  const isFace = touch === 'FaceID'
  const caption = isFace ? strings.use_faceId : Platform.OS === 'ios' ? strings.use_touchId : strings.use_fingerprint
  return (
    <>
      <ImageButton disabled={disabled} label={caption} source={isFace ? FACE_ID : TOUCH_ID} onPress={onPress} />
      <Text aria-hidden style={styles.caption}>
        {caption}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({ caption: { color: COLORS.ACCENT_MINT, marginTop: scale(8) } })
