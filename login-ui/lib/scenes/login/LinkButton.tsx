import { StyleSheet } from 'react-native'

import { Button } from '../../components/legacy/Button'
import { scale } from '../../helpers/scaling'
import { COLORS } from '../../theme/legacyConstants'
import { TextOnlyButtonDownStyle, TextOnlyButtonTextDownStyle, TextOnlyButtonTextUpStyle, TextOnlyButtonUpStyle } from '../../theme/legacyStyles'

interface Props {
  label: string
  fontSize?: number
  numberOfLines?: number
  testID?: string
  onPress: () => void
}

/** A white text to press. */
export const LinkButton = ({ fontSize = 14, ...rest }: Props) => (
  <Button
    downStyle={TextOnlyButtonDownStyle}
    downTextStyle={[TextOnlyButtonTextDownStyle, styles.white, { fontSize: scale(fontSize) }]}
    upStyle={[TextOnlyButtonUpStyle, styles.button]}
    upTextStyle={[TextOnlyButtonTextUpStyle, styles.white, { fontSize: scale(fontSize) }]}
    {...rest}
  />
)

const styles = StyleSheet.create({ button: { maxWidth: '100%' }, white: { color: COLORS.WHITE } })
