import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { FioRequestList } from './FioRequestList'
import { useFioRequests } from './useFioRequests'
import { askToClose, closeFioRequest } from '../../actions/fio/closeFioRequest'
import { payFioRequest } from '../../actions/fio/payFioRequest'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { requestSent } from '../../actions/fio/requestFunds'
import { FullScreenLoader } from '../../components/fio/FullScreenLoader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { closeSwipedRow } from '../../components/themed/SwipeRow'
import { addToFioAddressCache } from '../../helpers/fio/fioAddressCache'
import { strings } from '../../locales/strings'
import { FIO_SENT_REQUEST_DETAILS } from '../../navigation/sceneKeys'
import type { FIO_REQUEST_LIST } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { useEnd } from '../../state/runningActions'
import type { FioRequest } from '../../state/types/fio'
import { useTheme } from '../../theme/themeContext'

/** What others ask of the user, and the user of others. */
export function FioRequestListScene({ navigation }: SceneProps<typeof FIO_REQUEST_LIST>) {
  const { rem } = useTheme()
  const { dispatch, getState } = useStore()
  const fioWallets = useSelector(({ ui }) => ui.wallets.fioWallets)
  const pending = useFioRequests('PENDING')
  const sent = useFioRequests('SENT')
  useEnd(requestSent, sent.refresh)
  const [fullScreenLoader, setFullScreenLoader] = useState(false)

  const isFocused = useIsFocused()
  const refresh = useEffectEvent(async () => {
    void sent.refresh()
    await dispatch(refreshAllFioAddresses())
    await pending.refresh()
  })
  useEffect(() => {
    if (isFocused) void refresh()
  }, [fioWallets, isFocused])

  const isCached = useRef(false)
  const isLoaded = !pending.loading && !sent.loading
  const cacheNames = useEffectEvent(() => {
    isCached.current = true
    const names = [...pending.requests, ...sent.requests].flatMap(({ payee_fio_address, payer_fio_address }) => [payee_fio_address, payer_fio_address])
    addToFioAddressCache(getState().core.account, names).catch((error: unknown) => console.log('Could not remember FIO addresses:', String(error)))
  })
  useEffect(() => {
    if (isLoaded && !isCached.current) cacheNames()
  }, [isLoaded])

  async function close(fioRequest: FioRequest, isSent: boolean) {
    const answer = await askToClose(isSent)
    if (answer === false) closeSwipedRow()
    if (answer !== true) return
    setFullScreenLoader(true)
    try {
      if (await dispatch(closeFioRequest(fioRequest, isSent))) closeSwipedRow()
    } catch (error) {
      showError(error)
    }
    setFullScreenLoader(false)
  }
  function selectSentRequest(selectedFioSentRequest: FioRequest) {
    if (getState().network.isConnected) navigation.navigate(FIO_SENT_REQUEST_DETAILS, { selectedFioSentRequest })
    else showError(strings.fio_network_alert_text)
  }
  const selectPendingRequest = (fioRequest: FioRequest) => void dispatch(payFioRequest(fioRequest)).catch(() => {}) // shown by the store

  return (
    <SceneWrapper background="header">
      <FioRequestList list={pending} onClose={(fioRequest) => void close(fioRequest, false)} onSelect={selectPendingRequest} />
      <FioRequestList isSent list={sent} onClose={(fioRequest) => void close(fioRequest, true)} onSelect={selectSentRequest} />
      {fullScreenLoader ? <FullScreenLoader indicatorStyles={{ paddingBottom: rem(3.5) }} /> : null}
    </SceneWrapper>
  )
}
