import type { ComponentProps } from 'react'

import { OverlayHost } from './OverlayHost'
import type { TextInputModal } from './TextInputModal'
import { loadModule } from '../../../../ui-kit/loadModule'

/** The first scene does without it, and without the animations that it brings along. */
export const loadTextInput = () => loadModule(() => import('./TextInputModal'))

/** Asks for a text by a `TextInputModal`. Yields nothing when the user closed the question. */
export async function showTextInput(question: Omit<ComponentProps<typeof TextInputModal>, 'bridge'>): Promise<string | undefined> {
  const { TextInputModal } = await loadTextInput()
  return await OverlayHost.show<string | undefined>((bridge) => <TextInputModal bridge={bridge} {...question} />)
}
