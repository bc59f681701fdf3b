/*
 * Draws the kit's divider line in the login UI's current theme, passing `marginRem` through.
 */
import { DividerLine as KitLine } from '../../../../ui-kit/DividerLine'
import type { SidesInput } from '../../../../ui-kit/sides'
import { useTheme } from '../../theme/themeContext'

export const DividerLine = (props: { marginRem?: SidesInput }) => <KitLine theme={useTheme()} {...props} />
