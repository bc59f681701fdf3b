import { useEffect, useRef } from 'react'

import type { ZelkAccount } from '../../../core-shim/types/account'
import type { OtpError } from '../../../core-shim/types/errors'
import { initializeChangeRecovery } from '../actions/recovery/initializeChangeRecovery'
import type { Imports } from '../types'
import { Router } from './Router'
import { ScreenStore } from './ScreenStore'
import { OverlayHost } from './themed/OverlayHost'

interface Props extends Pick<Imports, 'context' | 'onComplete'> {
  account: ZelkAccount
  /** Off where the host has a header of its own. */
  showHeader?: boolean
}

/** What all screens for an open account have in common. */
function AccountScreen({ context, initialAction, onComplete, showHeader = true }: Omit<Props, 'account'> & { initialAction: InitialAction }) {
  const handleComplete = useClearOnUnmount(onComplete)
  return (
    <ScreenStore imports={{ accountOptions: {}, context, onComplete: handleComplete }} initialAction={initialAction}>
      <Router branding={{}} showHeader={showHeader} />
    </ScreenStore>
  )
}
type InitialAction = Parameters<typeof ScreenStore>[0]['initialAction']

export const ChangePasswordScreen = ({ account, ...rest }: Props) => (
  <AccountScreen initialAction={{ type: 'START_CHANGE_PASSWORD', data: account }} {...rest} />
)
export const ChangePinScreen = ({ account, showHeader = false, ...rest }: Props) => (
  <AccountScreen initialAction={{ type: 'START_CHANGE_PIN', data: account }} showHeader={showHeader} {...rest} />
)
export const PasswordRecoveryScreen = ({ account, showHeader = false, ...rest }: Props) => (
  <AccountScreen initialAction={initializeChangeRecovery(account)} showHeader={showHeader} {...rest} />
)
/** For an open account that the server no longer trusts on this device. */
export const OtpRepairScreen = ({ account, otpError, ...rest }: Omit<Props, 'showHeader'> & { otpError: OtpError }) => (
  <AccountScreen initialAction={{ type: 'START_OTP_REPAIR', data: { account, error: otpError } }} {...rest} />
)
/** Lists who else wants to get into the account. */
export const SecurityAlertsScreen = ({ account, ...rest }: Omit<Props, 'showHeader'>) => (
  <AccountScreen initialAction={{ type: 'START_SECURITY_ALERT', data: account }} {...rest} />
)

/** Closes what the screen has opened when it leaves. The host is told once, however many ways lead there, and not when it has left by itself. */
function useClearOnUnmount(onComplete: () => void): () => void {
  const isShown = useRef(true)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
      OverlayHost.clear()
    }
  }, [])
  return () => {
    if (!isShown.current) return
    isShown.current = false
    onComplete()
  }
}
