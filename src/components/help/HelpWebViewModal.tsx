import { WebPage } from '../../../platform/WebPage'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'

interface Props {
  bridge: OverlayBridge
  uri: string
  title: string
}

export function HelpWebViewModal({ bridge, uri, title }: Props) {
  const handleClose = () => bridge.resolve(undefined)
  return (
    <ThemedModal fill bridge={bridge} onCancel={handleClose}>
      <ModalTitle center>{title}</ModalTitle>
      <WebPage style={{ flex: 1 }} title={title} uri={uri} />
      <ModalCloseArrow onPress={handleClose} />
    </ThemedModal>
  )
}
