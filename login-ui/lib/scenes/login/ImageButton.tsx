import { Image } from 'react-native'
import type { ImageSourcePropType } from 'react-native'

import { Touchable } from '../../../../ui-kit/Touchable'

interface Props {
  disabled: boolean
  label: string
  source: ImageSourcePropType
  onPress: () => void
}

export const ImageButton = ({ disabled, label, source, onPress }: Props) => (
  <Touchable aria-label={label} disabled={disabled} onPress={onPress}>
    <Image source={source} />
  </Touchable>
)
