import type { ShowSystemAlert } from './systemAlert.types'

export const showSystemAlert: ShowSystemAlert = (title, message) => window.alert(`${title}\n\n${message}`)
