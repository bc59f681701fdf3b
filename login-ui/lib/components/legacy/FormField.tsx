/*
 * Fits the shared Material text field to the older scenes: one style object is split into
 * container, title text and separate props, and the font sizes are scaled. Focus is handled here,
 * while the other props pass through unchanged.
 */
import { useEffect, useRef } from 'react'
import type { TextInput } from 'react-native'

import { MaterialTextField } from '../../../../ui-kit/textField/MaterialTextField'
import type { MaterialTextFieldProps } from '../../../../ui-kit/textField/MaterialTextField'
import { scale } from '../../helpers/scaling'
import type { MaterialInputOnWhite } from '../../theme/legacyStyles'

type Given =
  'autoCapitalize' | 'autoFocus' | 'error' | 'errorLive' | 'label' | 'onBlur' | 'onFocus' | 'onSubmitEditing' | 'returnKeyType' | 'secureTextEntry' | 'testID'

interface Props extends Pick<MaterialTextFieldProps, Given | 'autoComplete' | 'autoCorrect' | 'submitBehavior' | 'value'> {
  style: typeof MaterialInputOnWhite
  /** Takes the focus when it turns on. */
  forceFocus?: boolean
  onChangeText: (text: string) => void
}

/** The text field of the older scenes. */
export function FormField({ autoFocus = false, forceFocus = false, style, ...rest }: Props) {
  // Whatever is left in `colors` is spread on the field, so a key added to the style becomes a
  // prop of it.
  const { container, titleTextStyle, ...colors } = style
  const input = useRef<TextInput>(null)
  // Turning a flag off does not blur, and with `autoFocus` on, either change of `forceFocus`
  // focuses again.
  useEffect(() => {
    if (autoFocus || forceFocus) input.current?.focus()
  }, [autoFocus, forceFocus])

  return (
    <MaterialTextField
      ref={input}
      containerStyle={container}
      fontSize={scale(15)}
      labelFontSize={scale(12)}
      returnKeyType="done"
      titleFontSize={scale(12)}
      titleTextStyle={[titleTextStyle, { color: style.errorColor }]}
      {...colors}
      {...rest}
    />
  )
}
