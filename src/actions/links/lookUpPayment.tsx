import { OverlayHost } from '../../components/themed/OverlayHost'
import { WaitingModal } from '../../components/themed/WaitingModal'
import type { GetState } from '../../state/thunk'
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
  let close = () => {}
  const drop = (dropNewest = () => {
    isDropped = true
    close()
  })
  const { isWanted, wait } = makeLookUp(getState, () => !isDropped)

  function cover() {
    if (!isWanted()) return
    void OverlayHost.show((bridge) => {
      close = () => bridge.resolve(undefined)
      return <WaitingModal bridge={bridge} onCancel={drop} />
    })
  }
  return {
    isWanted,
    async wait(answer) {
      const timer = setTimeout(cover, patience)
      try {
        return await wait(answer)
      } finally {
        clearTimeout(timer)
        close()
      }
    },
  }
}
