import type { ComponentProps } from 'react'

import { ButtonsModal } from './ButtonsModal'
import { OverlayHost } from './OverlayHost'

/** Asks by a `ButtonsModal`. Yields the key of the pressed button, nothing when the user closed the question. */
export const showButtons = <Key extends string>(question: Omit<ComponentProps<typeof ButtonsModal<Key>>, 'bridge'>) =>
  OverlayHost.show<Key | undefined>((bridge) => <ButtonsModal bridge={bridge} {...question} />)
