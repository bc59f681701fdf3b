/*
 * Shows a modal with a text and a column of buttons, and resolves the key of the button that was
 * pressed. A press goes through `pressModalButton` together with the button's optional `onPress`,
 * which can keep the modal open.
 */
import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'

import { MainButton } from './MainButton'
import { ModalCloseArrow } from './ModalCloseArrow'
import { ThemedModal } from './ThemedModal'
import { MessageText, TitleText } from './ThemedText'
import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { pressModalButton } from '../../../../ui-kit/overlay/pressModalButton'

interface Button {
  label: string
  type?: 'primary' | 'secondary'
  /** The modal stays open unless this yields true. */
  onPress?: () => Promise<boolean>
}

interface Props<Key extends string> {
  /**
   * Undefined means that the modal was cancelled, by the arrow or otherwise.
   */
  bridge: OverlayBridge<Key | undefined>
  /** In the order shown. The modal resolves the key of the pressed one. */
  buttons: { [key in Key]: Button }
  children?: ReactNode
  closeArrow?: boolean
  message?: string
  title?: string
}

/**
 * The order follows `Object.keys`: names stay as written, but keys like '2' and '1' would come
 * first, in rising order.
 */
export function ButtonsModal<Key extends string>({ bridge, buttons, children, closeArrow = false, message, title }: Props<Key>) {
  const handleCancel = () => bridge.resolve(undefined)
  // Only the text scrolls. The buttons stand outside the `ScrollView`, so a long message does not
  // carry them away, and `flexGrow: 0` stops a short one from taking spare height.
  return (
    <ThemedModal bridge={bridge} label={message} paddingRem={1} onCancel={handleCancel}>
      <ScrollView style={{ flexGrow: 0 }}>
        {title == null ? null : <TitleText>{title}</TitleText>}
        {message == null ? null : <MessageText>{message}</MessageText>}
        {children}
      </ScrollView>
      <View>
        {(Object.keys(buttons) as Key[]).map((key) => {
          const { label, onPress, type } = buttons[key]
          return <MainButton key={key} label={label} marginRem={0.5} type={type} onPress={() => pressModalButton(bridge, key, onPress)} />
        })}
        {closeArrow ? <ModalCloseArrow onPress={handleCancel} /> : null}
      </View>
    </ThemedModal>
  )
}
