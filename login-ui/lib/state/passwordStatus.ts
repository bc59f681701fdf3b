import type { Action } from './Action'
import { strings } from '../locales/strings'

export interface PasswordStatusState {
  passed: boolean
  /** A sentence for the user. */
  secondsToCrack: string
  list: readonly { title: string; value: boolean }[]
}

/** The checklist of the password that is being chosen. */
export function passwordStatus(state: PasswordStatusState | null = null, action: Action): PasswordStatusState | null {
  if (action.type === 'LOGIN_SUCCEESS' || action.type === 'START_RESECURE') return null
  if (action.type !== 'AUTH_UPDATE_PASSWORD') return state
  const { passwordStatus: rules, passwordCheckString } = action.data
  return {
    passed: rules.passed,
    secondsToCrack: passwordCheckString,
    list: [
      { title: strings.must_ten_characters, value: !rules.tooShort },
      { title: strings.must_one_lowercase, value: !rules.noLowerCase },
      { title: strings.must_one_uppercase, value: !rules.noUpperCase },
      { title: strings.must_one_number, value: !rules.noNumber },
    ],
  }
}
