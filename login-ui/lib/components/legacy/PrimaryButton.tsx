/*
 * Two presets of the older scenes' `Button` that differ only in their styles. Both set
 * `numberOfLines` to 1, so a long label shrinks to fit one line where the plain button would wrap
 * it.
 */
import { Button } from './Button'
import {
  DefaultButtonDownStyle,
  DefaultButtonDownTextStyle,
  DefaultButtonUpStyle,
  DefaultButtonUpTextStyle,
  PrimaryButtonDownStyle,
  PrimaryButtonDownTextStyle,
  PrimaryButtonUpStyle,
  PrimaryButtonUpTextStyle,
} from '../../theme/legacyStyles'

interface Props {
  label: string
  /**
   * Set it while the work begun by `onPress` is running, to keep out a second press.
   */
  isThinking?: boolean
  onPress: () => void
}

/** Ends a form of the older scenes. */
export const PrimaryButton = (props: Props) => (
  <Button
    downStyle={PrimaryButtonDownStyle}
    downTextStyle={PrimaryButtonDownTextStyle}
    upStyle={PrimaryButtonUpStyle}
    upTextStyle={PrimaryButtonUpTextStyle}
    numberOfLines={1}
    {...props}
  />
)

/** Stands below it. */
export const DefaultButton = (props: Props) => (
  <Button
    downStyle={DefaultButtonDownStyle}
    downTextStyle={DefaultButtonDownTextStyle}
    upStyle={DefaultButtonUpStyle}
    upTextStyle={DefaultButtonUpTextStyle}
    numberOfLines={1}
    {...props}
  />
)
