import { combineReducers } from 'redux'

import { fio } from './fio'
import { passwordReminder } from './passwordReminder'
import { resetOnLogout } from './resetOnLogout'
import { scenes } from './scenes/scenes'
import { settings } from './settings/settings'
import { wallets } from './wallets/wallets'

const slices = resetOnLogout(combineReducers({ fio, passwordReminder, scenes, settings, wallets }))

/** A confirmed payment goes out even if its sender logs out, but not if they had taken it back before. Whatever is paid after the next login waits for it. */
export const ui: typeof slices = (state, action) => {
  const next = slices(state, action)
  const { confirmed, pending = false } = state?.scenes?.sendConfirmation ?? {}
  if (action.type !== 'LOGOUT' || confirmed == null) return next
  return { ...next, scenes: { ...next.scenes, sendConfirmation: { ...next.scenes.sendConfirmation, confirmed, pending } } }
}
