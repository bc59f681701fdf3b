import { BackHandler } from 'react-native'

import type { BackButton } from './backButton.types'

export const backButton: BackButton = {
  watch(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handler(false))
    return () => subscription.remove()
  },
}
