import { makeOwnModals } from '../../components/themed/useOwnModals'
import type { Ask } from '../../components/themed/useOwnModals'
import { holdAccount } from '../../state/holdAccount'
import type { GetState } from '../../state/thunk'

/** A payment that has to be looked up first, while its user may give up. */
export interface LookUp {
  isWanted: () => boolean
  /** Waits for an answer. Resolves nothing once the payment isn't wanted any more, and then no failure is told either. */
  wait: <Answer>(answer: Promise<Answer>) => Promise<Answer | undefined>
  /** The question closes once the payment isn't wanted any more. */
  ask: Ask
}

export function makeLookUp(getState: GetState, isStillWanted = () => true, ask = makeOwnModals().ask): LookUp {
  const { isHere } = holdAccount(getState)
  const isWanted = () => isHere() && isStillWanted()
  return {
    isWanted,
    async wait(answer) {
      try {
        const result = await answer
        if (isWanted()) return result
      } catch (error) {
        if (isWanted()) throw error
      }
    },
    ask,
  }
}
