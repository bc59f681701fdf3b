import type { ZelkAccount } from '../../../core-shim/types/account'
import { reuse } from '../reuse'
import type { RootState } from '../rootReducer'

/** A selector that computes anew only when one of its inputs changed, and keeps whatever came out the same. */
export function remember<Result>(getInputs: (state: RootState) => unknown[], compute: (state: RootState) => Result): (state: RootState) => Result {
  // nothing of an account may outlive its logout
  const answers = new WeakMap<ZelkAccount, { inputs: unknown[]; result: Result }>()
  return (state) => {
    const inputs = getInputs(state)
    const last = answers.get(state.core.account)
    if (last != null && inputs.every((input, i) => input === last.inputs[i])) return last.result
    const result = reuse(last?.result, compute(state))
    answers.set(state.core.account, { inputs, result })
    return result
  }
}
