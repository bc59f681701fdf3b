import { reuse } from '../reuse'
import type { RootState } from '../rootReducer'

/** A selector that computes anew only when one of its inputs changed, and keeps whatever came out the same. */
export function remember<Result>(getInputs: (state: RootState) => unknown[], compute: (state: RootState) => Result): (state: RootState) => Result {
  let last: { inputs: unknown[]; result: Result } | undefined
  return (state) => {
    const inputs = getInputs(state)
    if (last == null || inputs.some((input, i) => input !== last?.inputs[i])) last = { inputs, result: reuse(last?.result, compute(state)) }
    return last.result
  }
}
