import { useEffect, useState } from 'react'
import type { ReactElement } from 'react'

import { OverlayHost } from './OverlayHost'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'

/** Shows modals that close unanswered with whoever asks: a link may put another payment in its place, which the answer would change. */
export function makeOwnModals() {
  const closers: Array<() => void> = []
  return {
    ask: <Answer = undefined>(render: (bridge: OverlayBridge<Answer | undefined>) => ReactElement) =>
      OverlayHost.show<Answer | undefined>((bridge) => {
        closers.push(() => bridge.resolve(undefined))
        return render(bridge)
      }),
    close: () => closers.splice(0).forEach((close) => close()),
  }
}
export type Ask = ReturnType<typeof makeOwnModals>['ask']

/** For a component, which closes them when it goes. */
export function useOwnModals(): Ask {
  const [{ ask, close }] = useState(makeOwnModals)
  useEffect(() => close, [close])
  return ask
}
