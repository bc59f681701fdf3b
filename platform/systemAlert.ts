import { Alert } from 'react-native'

import type { ShowSystemAlert } from './systemAlert.types'

export const showSystemAlert: ShowSystemAlert = (title, message) =>
  new Promise((resolve) => Alert.alert(title, message, [{ text: 'OK', onPress: () => resolve() }], { onDismiss: resolve }))
