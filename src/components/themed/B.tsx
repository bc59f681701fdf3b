import type { ReactNode } from 'react'
import { Text } from 'react-native'

import { THEME } from '../../theme/legacyStyles'

/** Emboldens a span of a text. */
export const B = (props: { children: ReactNode }) => <Text style={{ fontFamily: THEME.FONTS.BOLD }}>{props.children}</Text>
