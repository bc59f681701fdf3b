/*
 * Reports connectivity to the store from two sources, a watcher and a single query at mount, and
 * shows an error when a report says offline. Separately, one second after mounting, it loads the
 * icon font and the text fonts, so that a notice can still be drawn once the connection is gone.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { useEffect } from 'react'

import { fetchFonts } from '../../platform/fetchFonts'
import { network } from '../../platform/network'
import { showError } from '../components/themed/showError'
import { strings } from '../locales/strings'
import { useDispatch } from '../state/hooks'
import { THEME } from '../theme/legacyStyles'

/** What the notice is drawn with can't be fetched once it's needed. */
function prepareNotice() {
  AntDesign.loadFont().catch((error) => console.log('No icons', String(error)))
  fetchFonts(THEME.FONTS.DEFAULT, THEME.FONTS.BOLD)
}

/** Notes whether the device is online, and says when it isn't. */
export function NetworkActivity() {
  const dispatch = useDispatch()
  useEffect(() => {
    let isKnown = false
    function handleNetworkState(isConnected: boolean) {
      isKnown = true
      console.log('NetworkActivity - isConnected changed:', isConnected)
      dispatch({ type: 'NETWORK/NETWORK_STATUS', data: { isConnected } })
      if (!isConnected) showError(strings.network_alert_title)
    }
    const unwatch = network.watch(handleNetworkState)
    // The answer to the query may arrive after the watcher's first report and is dropped then: an
    // older `true` must not overwrite a fresh `false`.
    network.isConnected().then((isConnected) => isKnown || handleNetworkState(isConnected), showError)
    return unwatch
  }, [dispatch])
  useEffect(() => {
    const timer = setTimeout(prepareNotice, 1000)
    return () => clearTimeout(timer)
  }, [])
  return null
}
