import { useEffect, useState } from 'react'

import { OtpWays } from './OtpWays'
import { enterBackupCode } from '../../actions/otp/backupCode'
import { retryWhenReady } from '../../actions/otp/retryWhenReady'
import { showError } from '../../components/themed/showError'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { makePeriodicTask } from '../../helpers/makePeriodicTask'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { useBack } from '../useBack'

/** For a login that two-factor protection refused. It goes on by itself as soon as it may. */
export function OtpErrorScene() {
  const dispatch = useDispatch()
  const { otpAttempt, otpError } = useSelector((state) => state.login)
  if (otpAttempt == null || otpError == null) throw new Error('Missing OtpError for OTP error scene')
  // every retry is the same attempt
  const [attempt] = useState(otpAttempt)

  useEffect(() => {
    let lastFailure = ''
    async function check(): Promise<void> {
      await dispatch(retryWhenReady(attempt))
      lastFailure = ''
    }
    function handleError(error: unknown): void {
      if (String(error) !== lastFailure) showError(error)
      lastFailure = String(error)
    }
    const checkVoucher = makePeriodicTask(check, 5000, { onError: handleError })
    checkVoucher.start()
    return checkVoucher.stop
  }, [attempt, dispatch])

  const isIp = otpError.reason === 'ip'
  return (
    <ThemedScene title={isIp ? strings.otp_header_ip : strings.otp_header} onBack={useBack('START_PASSWORD_LOGIN')}>
      <OtpWays onEnterCode={() => dispatch(enterBackupCode(attempt))}>{isIp ? strings.otp_scene_header_ip : strings.otp_scene_header_2fa}</OtpWays>
    </ThemedScene>
  )
}
