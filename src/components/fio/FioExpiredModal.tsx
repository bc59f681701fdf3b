import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'

interface Props {
  /** Resolves whether the user wants to renew. */
  bridge: OverlayBridge<boolean>
  fioName: string
  isExpired: boolean
}

export function FioExpiredModal({ bridge, fioName, isExpired }: Props) {
  const handleCancel = () => bridge.resolve(false)
  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      <ModalTitle>{`${strings.fio_address_confirm_screen_fio_label} ${strings.string_expiration}`}</ModalTitle>
      <ModalMessage>{isExpired ? strings.fio_domain_details_expired : strings.fio_domain_details_expired_soon}</ModalMessage>
      <ModalMessage>{fioName}</ModalMessage>
      <MainButton alignSelf="center" label={strings.title_fio_renew} marginRem={[1, 0.5, 0.5]} type="secondary" onPress={() => bridge.resolve(true)} />
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}
