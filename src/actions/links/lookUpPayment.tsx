import { makeOwnModals } from '../../components/themed/useOwnModals'
import { WaitingModal } from '../../components/themed/WaitingModal'
import type { GetState } from '../../state/thunk'
import { isSenderAsked } from '../send/askSender'
import { makeLookUp } from '../send/makeLookUp'
import type { LookUp } from '../send/makeLookUp'

const patience = 500

let dropNewest = () => {}

/**
 * For the payment of a link or a code. Only the one asked for last is wanted: a slow server's must not take the place of a newer one.
 * Nor may it take the place of one that the user begins by hand meanwhile, so a longer wait covers the app until the user gives up.
 */
export function lookUpPayment(getState: GetState): LookUp {
  dropNewest()
  let isDropped = false
  const { ask, close } = makeOwnModals()
  const drop = (dropNewest = () => {
    isDropped = true
    close()
  })
  const lookUp = makeLookUp(getState, () => !isDropped, ask)

  let timer: ReturnType<typeof setTimeout>
  function cover() {
    if (isSenderAsked()) timer = setTimeout(cover, patience)
    else if (lookUp.isWanted()) void ask((bridge) => <WaitingModal bridge={bridge} onCancel={drop} />)
  }
  return {
    ...lookUp,
    async wait(answer) {
      timer = setTimeout(cover, patience)
      try {
        return await lookUp.wait(answer)
      } finally {
        clearTimeout(timer)
        close()
      }
    },
  }
}
