import type { ComponentProps } from 'react'

import { OverlayHost } from './OverlayHost'
import { TextInputModal } from './TextInputModal'

/** Asks for a text by a `TextInputModal`. Yields nothing when the user closed the question. */
export const showTextInput = (question: Omit<ComponentProps<typeof TextInputModal>, 'bridge'>) =>
  OverlayHost.show<string | undefined>((bridge) => <TextInputModal bridge={bridge} {...question} />)
