import { useEffect } from 'react'

import { network } from '../../platform/network'
import { showError } from '../components/themed/showError'
import { strings } from '../locales/strings'
import { useDispatch } from '../state/hooks'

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
    // Some systems tell their first state unasked: one notice is enough.
    network.isConnected().then((isConnected) => isKnown || handleNetworkState(isConnected), showError)
    return unwatch
  }, [dispatch])
  return null
}
