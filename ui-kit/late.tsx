import { useEffect, useState } from 'react'
import type { ComponentType } from 'react'

import { loadFailure } from './loadFailure'
import { loadModule } from './loadModule'

/** A component whose module loads when it is first drawn, or earlier by `preload`. Until then the fallback stands in. */
export function late<Props extends object>(load: () => Promise<ComponentType<Props>>, Fallback: ComponentType<Props>) {
  let loading: Promise<void> | undefined
  let loaded: ComponentType<Props> | undefined
  const preload = () =>
    (loading ??= loadModule(load).then(
      (Scene) => {
        loaded = Scene
      },
      () => {
        loading = undefined // the next one to draw it tries anew
      },
    ))

  function Late(props: Props) {
    const [Scene, setScene] = useState(() => loaded)
    useEffect(() => {
      if (Scene == null) void preload().then(() => setScene(() => loaded ?? loadFailure.Scene))
    }, [Scene])
    return Scene == null ? <Fallback {...props} /> : <Scene {...props} />
  }
  return Object.assign(Late, { preload })
}
