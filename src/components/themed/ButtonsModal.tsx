/*
 * Asks a question with a set of buttons and resolves the bridge with the key of the one that was
 * pressed, or with undefined on cancel. Title, message and children share a scroll area, while the
 * buttons sit below it and stay in view however long the text is. A press goes through
 * pressModalButton, which gets the button's own handler and the bridge.
 */
import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'

import { MainButton } from './MainButton'
import { ModalCloseArrow } from './ModalCloseArrow'
import { ModalMessage } from './ModalMessage'
import { ModalTitle } from './ModalTitle'
import { ThemedModal } from './ThemedModal'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { pressModalButton } from '../../../ui-kit/overlay/pressModalButton'

export interface ButtonsModalButton {
  label: string
  /** The first of several buttons is primary. */
  type?: 'primary' | 'secondary'
  /** The modal stays open unless this yields true. */
  onPress?: () => Promise<boolean | void>
}

interface Props<Key extends string> {
  bridge: OverlayBridge<Key | undefined>
  /** In the order shown. The modal resolves the key of the pressed one. */
  buttons: { [key in Key]: ButtonsModalButton }
  children?: ReactNode
  /**
   * The arrow cancels by the same handler as the modal's other ways out, so `disableCancel` rules
   * them all.
   */
  closeArrow?: boolean
  /** Only a button ends the modal. */
  disableCancel?: boolean
  fullScreen?: boolean
  message?: string
  title?: string
}

export function ButtonsModal<Key extends string>(props: Props<Key>) {
  const { bridge, buttons, children, closeArrow = false, disableCancel = false, fullScreen = false, message, title } = props
  // Object.keys puts integer-like keys first, in rising order: `{ ok, 2, 1 }` would show 1, 2, ok.
  // Use names as keys to keep the order as written.
  const keys = Object.keys(buttons) as Key[]

  const handleCancel = () => {
    if (!disableCancel) bridge.resolve(undefined)
  }

  return (
    <ThemedModal bridge={bridge} fill={fullScreen} label={message} onCancel={handleCancel}>
      <ScrollView keyboardShouldPersistTaps="handled" style={{ flexGrow: fullScreen ? 1 : 0 }}>
        {title == null ? null : <ModalTitle>{title}</ModalTitle>}
        {message == null ? null : <ModalMessage>{message}</ModalMessage>}
        {children}
      </ScrollView>
      <View style={{ justifyContent: 'flex-end' }}>
        {keys.map((key, i) => {
          // Of two buttons without a type the first is primary and the second secondary; a lone
          // one is secondary. A given type wins.
          const { label, onPress, type = i === 0 && keys.length > 1 ? 'primary' : 'secondary' } = buttons[key]
          return <MainButton key={key} label={label} marginRem={0.5} type={type} onPress={() => pressModalButton(bridge, key, onPress)} />
        })}
        {closeArrow ? <ModalCloseArrow onPress={handleCancel} /> : null}
      </View>
    </ThemedModal>
  )
}
