import { combineReducers } from 'redux'

import { account } from './account'
import { create } from './create'
import { login } from './login'
import { passwordRecovery } from './passwordRecovery'
import { passwordStatus } from './passwordStatus'
import { previousUsers } from './previousUsers'
import { scene } from './scene'
import { touch } from './touch'

export const rootReducer = combineReducers({ create, login, passwordRecovery, passwordStatus, previousUsers, scene, account, touch })

export type RootState = ReturnType<typeof rootReducer>
