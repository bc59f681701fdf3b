import { combineReducers } from 'redux'

import { fio } from './fio'
import { passwordReminder } from './passwordReminder'
import { resetOnLogout } from './resetOnLogout'
import { scenes } from './scenes/scenes'
import { settings } from './settings/settings'
import { wallets } from './wallets/wallets'

export const ui = resetOnLogout(combineReducers({ fio, passwordReminder, scenes, settings, wallets }))
