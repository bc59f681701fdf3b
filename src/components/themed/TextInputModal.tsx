import { useRef } from 'react'
import { Platform, ScrollView, StyleSheet, View } from 'react-native'
import type { TextInputProps } from 'react-native'

import { Alert } from './Alert'
import { MainButton } from './MainButton'
import { ModalCloseArrow } from './ModalCloseArrow'
import { ModalMessage } from './ModalMessage'
import { ModalTitle } from './ModalTitle'
import { OutlinedTextInput } from './OutlinedTextInput'
import type { OutlinedTextInputRef } from './OutlinedTextInput'
import { showError } from './showError'
import { ThemedModal } from './ThemedModal'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { useTextSubmit } from '../../../ui-kit/overlay/useTextSubmit'
import { rem } from '../../helpers/scaling'
import { strings } from '../../locales/strings'

interface Props extends Pick<
  TextInputProps,
  'autoCapitalize' | 'autoCorrect' | 'keyboardType' | 'maxLength' | 'multiline' | 'returnKeyType' | 'secureTextEntry'
> {
  bridge: OverlayBridge<string | undefined>
  initialValue?: string
  inputLabel?: string
  message?: string
  /** Checks the text: true accepts it, a text tells what is wrong with it. */
  onSubmit?: (text: string) => Promise<boolean | string>
  submitLabel?: string
  title?: string
  warning?: string
}

export function TextInputModal(props: Props) {
  const { bridge, initialValue = '', inputLabel, message, onSubmit, submitLabel = strings.submit, title, warning, ...inputProps } = props
  const input = useRef<OutlinedTextInputRef>(null)
  const handleCancel = () => bridge.resolve(undefined)
  const { text, error, submitting, handleChange, handleSubmit } = useTextSubmit({
    initialText: initialValue,
    onSubmit,
    onAccept: bridge.resolve,
    onError: showError,
    onRefuse: () => input.current?.focus(),
  })

  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.texts}>
        {title == null ? null : <ModalTitle>{title}</ModalTitle>}
        {message == null ? null : <ModalMessage>{message}</ModalMessage>}
        {warning == null ? null : <Alert marginRem={0.5} message={warning} numberOfLines={0} title={strings.string_warning} type="warning" />}
      </ScrollView>
      <View style={props.multiline && styles.lines}>
        <OutlinedTextInput
          {...inputProps}
          ref={input}
          aria-label={inputLabel ?? title}
          // a refused text can be mended at once
          blurOnSubmit={false}
          error={error}
          label={inputLabel}
          marginRem={[1, 0.5]}
          value={text}
          onChangeText={handleChange}
          onSubmitEditing={handleSubmit}
        />
      </View>
      {Platform.OS === 'android' ? <View style={styles.space} /> : null}
      <MainButton alignSelf="center" busy={submitting} label={submitLabel} marginRem={0.5} type="secondary" onPress={handleSubmit} />
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const styles = StyleSheet.create({
  texts: { flexGrow: 0 },
  lines: { flexBasis: rem(9), flexShrink: 1 },
  space: { flex: 2 },
})
