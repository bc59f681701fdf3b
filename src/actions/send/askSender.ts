import type { ReactElement } from 'react'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayHost } from '../../components/themed/OverlayHost'

let questions = 0

/** Whether a payment that is being sent waits for an answer: nothing may cover the question. */
export const isSenderAsked = () => questions > 0

export async function askSender<Answer>(render: (bridge: OverlayBridge<Answer>) => ReactElement): Promise<Answer> {
  questions += 1
  try {
    return await OverlayHost.show(render)
  } finally {
    questions -= 1
  }
}
