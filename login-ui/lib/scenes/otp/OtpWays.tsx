import Feather from '@expo/vector-icons/Feather'
import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'

import { usePendingPress } from '../../../../ui-kit/usePendingPress'
import { showResetModal } from '../../actions/otp/requestOtpReset'
import { showQrCodeModal } from '../../actions/otp/showQrCodeModal'
import { DividerWithText } from '../../components/themed/DividerWithText'
import { IconHeaderRow } from '../../components/themed/IconHeaderRow'
import { LinkRow } from '../../components/themed/LinkRow'
import { showError } from '../../components/themed/showError'
import { MessageText, Warning } from '../../components/themed/ThemedText'
import { toLocalTime } from '../../helpers/toLocalTime'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'

interface Props {
  /** What is wrong. */
  children: string
  /** For the code that another device shows. */
  onEnterCode: () => void
}

/** What may be done about a device that two-factor protection refuses. */
export function OtpWays({ children, onEnterCode }: Props) {
  const dispatch = useDispatch()
  const [, showQrCode] = usePendingPress(() => dispatch(showQrCodeModal()), showError)
  const { otpError, otpResetDate } = useSelector((state) => state.login)
  const waitingDate = otpError?.voucherActivates ?? otpResetDate

  const ways: ReactNode[] = [
    <MessageText key="approve">{strings.otp_scene_approve}</MessageText>,
    <LinkRow key="qr" label={strings.otp_scene_qr} onPress={showQrCode} />,
  ]
  if (otpError?.reason !== 'ip') ways.push(<LinkRow key="code" label={strings.otp_backup_code_modal_title} onPress={onEnterCode} />)
  if (waitingDate != null) ways.push(<MessageText key="wait">{strings.otp_scene_wait.replace('%s', toLocalTime(waitingDate))}</MessageText>)
  else if (otpError?.resetToken != null) ways.push(<LinkRow key="reset" label={strings.disable_otp_button_two} onPress={() => dispatch(showResetModal())} />)
  return (
    <ScrollView>
      <IconHeaderRow renderIcon={(theme) => <Feather aria-hidden color={theme.warningText} name="alert-triangle" size={theme.rem(2.5)} />}>
        <MessageText>
          <Warning>{children}</Warning>
        </MessageText>
      </IconHeaderRow>
      {ways.map((way, index) => [<DividerWithText key={`divider${index}`} label={index === 0 ? strings.to_fix : undefined} />, way])}
    </ScrollView>
  )
}
