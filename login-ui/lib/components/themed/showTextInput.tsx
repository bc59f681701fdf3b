import type { ComponentProps } from 'react'

import { OverlayHost } from './OverlayHost'
import type { TextInputModal } from './TextInputModal'
import { loadMenu, loadModule } from '../../../../ui-kit/loadModule'

/** The first scene does without it, and without the animations that it brings along. */
const importModal = () => import('./TextInputModal')
export const preloadTextInput = () => loadModule(importModal)

type Question = Omit<ComponentProps<typeof TextInputModal>, 'bridge'>
let newest: Question

/** Asks for a text by a `TextInputModal`. Yields nothing when the user closed the question. */
export async function showTextInput(question: Question): Promise<string | undefined> {
  newest = question
  const { TextInputModal } = await loadMenu(importModal)
  if (newest !== question) return // pressed again while it loaded
  return await OverlayHost.show<string | undefined>((bridge) => <TextInputModal bridge={bridge} {...question} />)
}
