import { ScrollView } from 'react-native'

import { MainButton } from './MainButton'
import { ModalCloseArrow } from './ModalCloseArrow'
import { ModalMessage } from './ModalMessage'
import { ModalTitle } from './ModalTitle'
import { showToast } from './showToast'
import { ThemedModal } from './ThemedModal'
import { clipboard } from '../../../platform/clipboard'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'

interface Props {
  body: string
  bridge: OverlayBridge
  disableCopy?: boolean
  title?: string
}

export function RawTextModal({ body, bridge, disableCopy = false, title }: Props) {
  const handleCancel = () => bridge.resolve(undefined)

  async function handleCopy(): Promise<void> {
    await clipboard.setText(body)
    showToast(strings.fragment_copied)
    bridge.resolve(undefined)
  }

  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      {title == null ? null : <ModalTitle>{title}</ModalTitle>}
      <ScrollView>
        <ModalMessage>{body}</ModalMessage>
      </ScrollView>
      {disableCopy ? null : <MainButton alignSelf="center" label={strings.fragment_request_copy_title} marginRem={0.5} type="secondary" onPress={handleCopy} />}
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}
