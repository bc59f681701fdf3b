import { useEffect, useRef } from 'react'
import type { ReactElement } from 'react'

import { OverlayHost } from './OverlayHost'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'

/** Shows modals that close with the component, unanswered: a link may put another payment in its place, which the answer would change. */
export function useOwnModals() {
  const close = useRef(() => {})
  useEffect(() => () => close.current(), [])
  return <Answer = undefined>(render: (bridge: OverlayBridge<Answer | undefined>) => ReactElement) =>
    OverlayHost.show<Answer | undefined>((bridge) => {
      close.current = () => bridge.resolve(undefined)
      return render(bridge)
    })
}
