import type { ReactNode } from 'react'

import { FadeView } from '../../../ui-kit/FadeView'

interface Props {
  children?: ReactNode
  visible: boolean
  noFadeIn?: boolean
  duration?: number
}

/** Fades its children in and out; they stay mounted all the while. */
export const Fade = (props: Props) => <FadeView {...props} />
