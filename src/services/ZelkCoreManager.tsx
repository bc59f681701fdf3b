/*
 * Mounts the core beside the interface and keeps the context that it opens in state: without one
 * the loading scene shows, with one the services do. The core itself stays mounted while contexts
 * come and go. Two refs remember whether the splash was hidden and which pause state was last
 * handled, since neither changes what is drawn.
 */
import { lazy, Suspense, useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'

import { CoreElement } from './CoreElement'
import { Services } from './Services'
import type { ZelkContext } from '../../core-shim/types/context'
import { links } from '../../platform/links'
import { splash } from '../../platform/splash'
import { showSystemAlert } from '../../platform/systemAlert'
import { LoadingScene } from '../components/themed/LoadingScene'
import { EnvConfig } from '../helpers/EnvConfig'

/**
 * The fake core comes through a dynamic import, which is why `Core` is drawn inside `Suspense`.
 */
const Core = __DEV__ && EnvConfig.USE_FAKE_CORE ? lazy(() => import('./FakeCoreElement')) : CoreElement

/** Starts the wallet core and draws the app for the context that it makes. Every new context gets services of its own, with an empty store. */
export function ZelkCoreManager() {
  const [{ context, counter }, setCore] = useState<{ context?: ZelkContext; counter: number }>({ counter: 0 })
  const splashHidden = useRef(false)
  const paused = useRef(false)
  useEffect(() => links.expectInitialUrl(), [])

  function hideSplash() {
    if (splashHidden.current) return
    splashHidden.current = true
    splash.hide({ delay: 500, duration: 850 }).catch((error) => console.log(String(error)))
  }

  function onContext(opened: ZelkContext) {
    console.log('ZelkContext opened')
    opened.on('close', () => {
      console.log('ZelkContext closed')
      // A later context stays.
      setCore((core) => (core.context === opened ? { counter: core.counter } : core))
    })
    // The count survives a close, so no key is used twice: three contexts in a row get
    // `services1`, `services2` and `services3`, and React mounts the services anew for each.
    setCore((core) => ({ context: opened, counter: core.counter + 1 }))
  }

  function onError(error: Error) {
    console.log('ZelkContext failed', String(error))
    hideSplash()
    void showSystemAlert('Zelk core failed to load', String(error))
  }

  // As an effect event it stays out of the dependencies, so the effect below runs for a change of
  // context alone.
  const onFirstContext = useEffectEvent(hideSplash)
  useEffect(() => {
    if (context != null) onFirstContext()
  }, [context])

  const onAppStateChange = useEffectEvent((appState: string) => {
    const pausing = appState !== 'active'
    // Going from `inactive` to `background` is no change here, so the 20 seconds are not asked for
    // a second time.
    if (pausing === paused.current) return
    paused.current = pausing
    context?.changePaused(pausing, { secondsDelay: pausing ? 20 : 0 }).catch((error) => console.log(String(error)))
  })
  useEffect(() => {
    const listener = AppState.addEventListener('change', onAppStateChange)
    return () => listener.remove()
  }, [])

  return (
    <>
      {context == null ? <LoadingScene /> : <Services key={`services${counter}`} context={context} />}
      <Suspense>
        <Core onContext={onContext} onError={onError} />
      </Suspense>
    </>
  )
}
