import { useEffect } from 'react'

import { OtpWays } from './OtpWays'
import { complete } from '../../actions/account/changeSecrets'
import { repairWithBackupCode } from '../../actions/otp/backupCode'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import { useDispatch, useSelector } from '../../state/hooks'

/** For an open account that the server no longer trusts on this device. */
export function OtpRepairScene() {
  const dispatch = useDispatch()
  const account = useSelector(getAccount)
  const isIp = useSelector((state) => state.login.otpError?.reason === 'ip')
  // the owner has let this device in, from another one
  useEffect(() => account.watch('otpKey', () => dispatch(complete())), [account, dispatch])
  return (
    <ThemedScene title={strings.otp_header_repair} onBack={() => dispatch(complete())}>
      <OtpWays onEnterCode={() => dispatch(repairWithBackupCode())}>{isIp ? strings.otp_repair_header_ip : strings.otp_repair_header_2fa}</OtpWays>
    </ThemedScene>
  )
}
