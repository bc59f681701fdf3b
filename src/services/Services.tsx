import { useEffect, useState } from 'react'
import { MenuProvider } from 'react-native-popup-menu'
import { Provider } from 'react-redux'

import { AutoLogout } from './AutoLogout'
import { ContactsLoader } from './ContactsLoader'
import { DeepLinkingManager } from './DeepLinkingManager'
import { NetworkActivity } from './NetworkActivity'
import { PermissionsManager } from './PermissionsManager'
import { SessionServices } from './SessionServices'
import { ZelkContextCallbackManager } from './ZelkContextCallbackManager'
import { makeDeviceFileStore } from '../../core-shim/context/makeDeviceFileStore'
import type { ZelkContext } from '../../core-shim/types/context'
import { LoginUiProvider } from '../../login-ui/lib/index'
import { logoutRequest } from '../actions/account/logoutRequest'
import { loadDeviceReferral } from '../actions/referral/loadDeviceReferral'
import { OverlayHost } from '../components/themed/OverlayHost'
import { Main } from '../navigation/Main'
import { makeStore } from '../state/makeStore'

/** All that lives as long as one core context, around a store of its own. */
export function Services({ context }: { context: ZelkContext }) {
  const [store] = useState(() => {
    const made = makeStore()
    // Whatever is drawn below may count on both.
    made.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: makeDeviceFileStore() } })
    return made
  })
  useEffect(() => {
    void store.dispatch(loadDeviceReferral())
    // Android draws the app anew for another font size, while its program runs on
    return () => store.dispatch(logoutRequest())
  }, [store])

  return (
    <Provider store={store}>
      <LoginUiProvider>
        <MenuProvider>
          <OverlayHost>
            <Main />
          </OverlayHost>
        </MenuProvider>
      </LoginUiProvider>
      <AutoLogout />
      <ContactsLoader />
      <DeepLinkingManager />
      <ZelkContextCallbackManager />
      <PermissionsManager />
      <NetworkActivity />
      <SessionServices />
    </Provider>
  )
}
