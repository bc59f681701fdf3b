import { MaterialTextField } from '../../../ui-kit/textField/MaterialTextField'
import type { MaterialTextFieldProps } from '../../../ui-kit/textField/MaterialTextField'
import { THEME } from '../../theme/legacyStyles'

/** The text field of older scenes. */
export const FormField = (props: MaterialTextFieldProps) => (
  <MaterialTextField autoCapitalize="none" autoCorrect={false} fontFamily={THEME.FONTS.DEFAULT} keyboardType="default" returnKeyType="go" {...props} />
)
