import { remToMargin } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import { MaterialTextField } from '../../../ui-kit/textField/MaterialTextField'
import type { MaterialTextFieldProps } from '../../../ui-kit/textField/MaterialTextField'
import { useTheme } from '../../theme/themeContext'

interface Props extends Omit<MaterialTextFieldProps, 'baseColor' | 'errorColor' | 'textColor' | 'tintColor'> {
  marginRem?: SidesInput
}

/** A text field over a line, in the theme's colours. */
export function ZelkTextField({ marginRem, ...rest }: Props) {
  const { dangerText, fontFaceDefault, primaryText, rem } = useTheme()
  return (
    <MaterialTextField
      baseColor={primaryText}
      containerStyle={remToMargin(marginRem, 0.5, rem)}
      errorColor={dangerText}
      fontFamily={fontFaceDefault}
      textColor={primaryText}
      tintColor={primaryText}
      {...rest}
    />
  )
}
