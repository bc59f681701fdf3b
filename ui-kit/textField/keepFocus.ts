import { Platform } from 'react-native'

/** For what lies in or over a text field: in a browser, a press would take the focus from the text. */
export const keepFocus = Platform.OS === 'web' ? { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() } : undefined
