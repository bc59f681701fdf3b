import { useEffect } from 'react'
import { AppState } from 'react-native'

import { inAppBrowser } from '../../platform/inAppBrowser'
import { links } from '../../platform/links'
import { loadModule } from '../../ui-kit/loadModule'
import { showError } from '../components/themed/showError'
import { EnvConfig } from '../helpers/EnvConfig'
import { parseDeepLink } from '../helpers/parseDeepLink'
import { useDispatch, useSelector } from '../state/hooks'

/** What links do isn't needed before there is one. */
const loadLauncher = () => loadModule(() => import('../actions/links/launchDeepLink'))

/** A phone hands over a link before it says that the app is back. Only then is it known whether the user was away for too long, and is logged out. */
async function waitForReturn(): Promise<void> {
  if (AppState.currentState !== 'background') return
  await new Promise<void>((resolve) => {
    const listener = AppState.addEventListener('change', (appState) => {
      if (appState !== 'active') return
      listener.remove()
      resolve()
    })
  })
}

/** Receives the links that the app is opened with, and looks again at the one that waits whenever the app may have become ready for it. */
export function DeepLinkingManager() {
  const dispatch = useDispatch()

  useEffect(() => {
    async function follow(url: string) {
      const link = parseDeepLink(url)
      const { launchDeepLink } = await loadLauncher()
      await waitForReturn()
      dispatch(launchDeepLink(link))
    }
    async function followInitial() {
      const url = (await links.takeInitialUrl()) ?? EnvConfig.YOLO_DEEP_LINK
      if (url != null) await follow(url)
    }
    const unwatch = links.watch((url) => {
      void inAppBrowser?.close() // the page with the link would cover what it opens
      follow(url).catch(showError)
    })
    followInitial().catch(showError)
    return unwatch
  }, [dispatch])

  const pendingDeepLink = useSelector((state) => state.pendingDeepLink)
  const account = useSelector((state) => state.core.account)
  const accountReferralLoaded = useSelector((state) => state.account.accountReferralLoaded)
  const wallets = useSelector((state) => state.ui.wallets)
  const isSending = useSelector((state) => state.ui.scenes.sendConfirmation.pending)
  useEffect(() => {
    if (pendingDeepLink == null) return
    requestAnimationFrame(() => {
      loadLauncher().then(({ retryPendingDeepLink }) => dispatch(retryPendingDeepLink()), showError)
    })
  }, [account, accountReferralLoaded, dispatch, isSending, pendingDeepLink, wallets])

  return null
}
