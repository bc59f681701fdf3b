import { sprintf } from 'sprintf-js'

import { loadModule } from '../../../../ui-kit/loadModule'
import { snooze } from '../../helpers/snooze'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Tests the password at once; how long it would last follows as soon as it is worked out. */
export const validatePassword =
  (password: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    const passwordStatus = context.checkPasswordRules(password)
    const error = passwordStatus.passed ? null : strings.password_error
    const update = (passwordCheckString: string) => dispatch({ type: 'AUTH_UPDATE_PASSWORD', data: { password, passwordStatus, passwordCheckString, error } })

    update(getState().passwordStatus?.secondsToCrack ?? '')
    // the estimate takes longer than a quick typist leaves between two keys
    await snooze(200)
    if (getState().create.password !== password) return
    const { estimateStrength } = await loadModule(() => import('../../helpers/estimateStrength'))
    if (getState().create.password !== password) return
    const { crackTime, score } = estimateStrength(password)
    update(sprintf(strings.it_would_take_xx_to_crack, crackTime) + (score < 3 ? strings.recommend_choosing_a_stronger : ''))
  }
