import type { ReactNode } from 'react'

import { FadeView } from '../../../../ui-kit/FadeView'

interface Props {
  children?: ReactNode
  visible: boolean
  /** Milliseconds. */
  duration?: number
  /** Keeps the place of the children while they can't be seen. */
  hidden?: boolean
}

export const Fade = ({ hidden = false, ...rest }: Props) => <FadeView unmountHidden={!hidden} {...rest} />
