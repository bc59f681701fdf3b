/*
 * Shows a modal with one text field and settles its bridge with the accepted text, or with
 * `undefined` when the user gives up. Typing and submitting run through `useTextSubmit`, which
 * holds the text, the error and the busy state; the keyboard's submit key and the button share its
 * `handleSubmit`. A refused text leaves the modal open and puts the focus back in the field.
 */
import { useRef } from 'react'
import { Platform, ScrollView, View } from 'react-native'
import type { TextInputProps } from 'react-native'

import { MainButton } from './MainButton'
import { ModalCloseArrow } from './ModalCloseArrow'
import { showError } from './showError'
import { ThemedModal } from './ThemedModal'
import { MessageText, TitleText } from './ThemedText'
import { ZelkTextFieldOutlined } from './ZelkTextFieldOutlined'
import type { ZelkTextFieldOutlinedRef } from './ZelkTextFieldOutlined'
import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { useTextSubmit } from '../../../../ui-kit/overlay/useTextSubmit'
import { strings } from '../../locales/strings'

interface Props extends Pick<TextInputProps, 'autoCapitalize' | 'autoCorrect' | 'keyboardType' | 'returnKeyType' | 'secureTextEntry'> {
  /**
   * `undefined` means that the question was closed, which differs from an empty text.
   */
  bridge: OverlayBridge<string | undefined>
  inputLabel?: string
  message?: string
  /** Checks the text: true accepts it, a text tells what is wrong with it. */
  onSubmit?: (text: string) => Promise<boolean | string>
  submitLabel?: string
  title?: string
}

/** Asks for one text. While it is being checked, the user can't close the modal. */
export function TextInputModal({ bridge, inputLabel, message, onSubmit, submitLabel = strings.submit, title, ...inputProps }: Props) {
  const input = useRef<ZelkTextFieldOutlinedRef>(null)
  const { text, error, submitting, handleChange, handleSubmit } = useTextSubmit({
    onSubmit,
    onAccept: bridge.resolve,
    onError: showError,
    // A press on the button may have taken the focus from the field, so it is given back for the
    // correction.
    onRefuse: () => input.current?.focus(),
  })
  // Serves the close arrow and the modal's own ways of cancelling. It does nothing during a check,
  // so the modal can't vanish before the answer arrives. A clear of the host goes through
  // `onClear` instead, which resolves the bridge even then.
  const handleCancel = () => {
    if (!submitting) bridge.resolve(undefined)
  }
  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel} onClear={() => bridge.resolve(undefined)}>
      <ScrollView keyboardShouldPersistTaps="handled" style={{ flexGrow: 0 }}>
        {title == null ? null : <TitleText>{title}</TitleText>}
        {message == null ? null : <MessageText>{message}</MessageText>}
      </ScrollView>
      <ZelkTextFieldOutlined
        {...inputProps}
        ref={input}
        autoFocus
        // a refused text can be mended at once
        blurOnSubmit={false}
        error={error}
        label={inputLabel}
        marginRem={1}
        showSearchIcon={false}
        value={text}
        onChangeText={handleChange}
        onSubmitEditing={handleSubmit}
      />
      {Platform.OS === 'android' ? <View style={{ flex: 1 }} /> : null}
      <MainButton alignSelf="center" busy={submitting} label={submitLabel} marginRem={0.5} onPress={handleSubmit} />
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}
