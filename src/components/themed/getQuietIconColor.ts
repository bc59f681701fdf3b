import type { Theme } from '../../theme/Theme'

/** The colour of icons that can't be used: white icons would be lost on a light background. */
export const getQuietIconColor = ({ deactivatedText, iconDeactivated, isDark }: Theme): string => (isDark ? iconDeactivated : deactivatedText)
