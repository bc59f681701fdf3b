import DateTimePicker from '@react-native-community/datetimepicker'
import { Platform } from 'react-native'

import type { DateFieldProps } from './DateField.types'

/** Wheels on iOS, a dialog of the system on Android. */
export const DateField = ({ value, isDark, onChange, onDismiss }: DateFieldProps) => (
  <DateTimePicker
    display={Platform.OS === 'ios' ? 'spinner' : 'default'}
    mode="date"
    themeVariant={isDark ? 'dark' : 'light'}
    value={value}
    onDismiss={onDismiss}
    onValueChange={(_, date) => onChange(date)}
  />
)
