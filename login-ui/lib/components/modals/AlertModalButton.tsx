/*
 * Passes its props to the shared main button, with six button entries of the theme replaced by
 * those for alert sheets.
 */
import { MainButton } from '../../../../ui-kit/MainButton'
import type { MainButtonProps } from '../../../../ui-kit/MainButton'
import { useTheme } from '../../theme/themeContext'

/** The login UI's button on a white sheet. */
export function AlertModalButton(props: MainButtonProps) {
  const theme = useTheme()
  // The secondary look takes the tertiary alert entries. These are spread after the theme, as they
  // must override its own.
  const onWhite = {
    primaryButton: theme.alertModalPrimaryButton,
    primaryButtonOutline: theme.alertModalPrimaryButtonOutline,
    primaryButtonText: theme.alertModalPrimaryButtonText,
    secondaryButton: theme.alertModalTertiaryButton,
    secondaryButtonOutline: theme.alertModalTertiaryButtonOutline,
    secondaryButtonText: theme.alertModalTertiaryButtonText,
  }
  return <MainButton {...props} theme={{ ...theme, ...onWhite }} />
}
