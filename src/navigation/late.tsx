import { useEffect, useState } from 'react'
import type { ComponentType } from 'react'

import { LoadingScene } from '../components/themed/LoadingScene'

/** A component whose module loads when it is first drawn, or earlier by `preload`. */
export function late<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let loaded: ComponentType<Props> | undefined
  async function preload() {
    loaded ??= await load()
  }

  function Late(props: Props) {
    const [Scene, setScene] = useState(() => loaded)
    useEffect(() => {
      if (Scene != null) return
      let timer: ReturnType<typeof setTimeout> | undefined
      // a browser may be without its network just now
      const attempt = () => {
        const retry = () => {
          timer = setTimeout(attempt, 2000)
        }
        preload().then(() => setScene(() => loaded), retry)
      }
      attempt()
      return () => clearTimeout(timer)
    }, [Scene])
    return Scene == null ? <LoadingScene /> : <Scene {...props} />
  }
  return Object.assign(Late, { preload })
}
