import { ScrollView } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'
import { useRested } from '../themed/useRested'

interface Props {
  bridge: OverlayBridge<'ok' | undefined>
  message: string
  no: string
  title: string
  yes: string
}

/** What a partner's page asks for. The buttons come after the text, however long the page has made that: who agrees has seen its end. */
export function PageQuestionModal({ bridge, message, no, title, yes }: Props) {
  const isRested = useRested()
  const handleCancel = () => bridge.resolve(undefined)
  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      <ScrollView style={{ flexGrow: 0 }}>
        <ModalTitle>{title}</ModalTitle>
        <ModalMessage>{message}</ModalMessage>
        <MainButton disabled={!isRested} label={yes} marginRem={0.5} onPress={() => bridge.resolve('ok')} />
        <MainButton label={no} marginRem={0.5} type="secondary" onPress={handleCancel} />
      </ScrollView>
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}
