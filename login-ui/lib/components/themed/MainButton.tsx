/*
 * Binds the kit's button to the login theme and to `showError`, so a failure that the button
 * reports reaches the user as a dropdown. Children go into the kit's `after` slot.
 */
import type { ReactNode } from 'react'

import { showError } from './showError'
import { MainButton as KitButton } from '../../../../ui-kit/MainButton'
import type { MainButtonProps } from '../../../../ui-kit/MainButton'
import { useTheme } from '../../theme/themeContext'

interface Props extends Omit<MainButtonProps, 'before' | 'after' | 'onError'> {
  children?: ReactNode
}

/** The login UI's ordinary button. */
export const MainButton = ({ children, ...rest }: Props) => <KitButton after={children} theme={useTheme()} onError={showError} {...rest} />
