import { useState } from 'react'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'

import { FadeView } from '../../../ui-kit/FadeView'

interface Props {
  activeKey: string
  children: { [key: string]: ReactNode }
  duration?: number
}

/** Shows one of its children and fades when another one's turn comes. Only what can be seen stays built. */
export function CrossFade({ activeKey, children, duration = 500 }: Props) {
  // the first one is there at once
  const [firstKey, setFirstKey] = useState<string | undefined>(activeKey)
  if (firstKey != null && firstKey !== activeKey) setFirstKey(undefined)
  return Object.entries(children).map(([key, child]) => (
    <FadeView key={key} unmountHidden duration={duration} noFadeIn={key === firstKey} style={StyleSheet.absoluteFill} visible={key === activeKey}>
      {child}
    </FadeView>
  ))
}
