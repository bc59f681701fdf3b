import { AppState, Platform } from 'react-native'

import type { CopiedElsewhere } from './copiedElsewhere.types'

function listen(callback: () => void) {
  // Android shows the clipboard to a window with the focus alone, which comes after the state
  if (Platform.OS === 'android') return AppState.addEventListener('focus', callback)
  let last = AppState.currentState
  return AppState.addEventListener('change', (appState) => {
    // an iPhone's question about the clipboard makes the app inactive: its end mustn't lead to the next one
    if (last === 'background' && appState === 'active') callback()
    last = appState
  })
}

export const copiedElsewhere: CopiedElsewhere = {
  watch(callback) {
    const listener = listen(callback)
    return () => listener.remove()
  },
}
