import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactElement } from 'react'
import type { StyleProp, TextStyle } from 'react-native'

import { useTheme } from '../../theme/themeContext'

/** Any other text is a plain notice. */
export type AlertType = 'warning' | 'error' | (string & {})

export function useAlertTypeColor(type?: AlertType): string {
  const { dangerText, primaryText, warningText } = useTheme()
  if (type === 'warning') return warningText
  return type === 'error' ? dangerText : primaryText
}

export const useAlertTypeIcon = (type: AlertType | undefined, color: string, size: number, style?: StyleProp<TextStyle>): ReactElement | null =>
  type === 'warning' || type === 'error' ? <Ionicons aria-hidden color={color} name="information-circle-outline" size={size} style={style} /> : null
