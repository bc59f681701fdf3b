import { useRef, useState } from 'react'
import { sprintf } from 'sprintf-js'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { ResolutionError } from '../../helpers/errors'
import { isDomain, resolveDomain } from '../../helpers/resolveDomain'
import { strings } from '../../locales/strings'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { OutlinedTextInput } from '../themed/OutlinedTextInput'
import { ThemedModal } from '../themed/ThemedModal'

interface Props {
  bridge: OverlayBridge<string | undefined>
  /** What is sent: a domain has an address for each currency. */
  currencyCode: string
  title?: string
}

const statusOf = ({ code, domain, currencyTicker }: ResolutionError) => sprintf(strings[code as 'UnspecifiedCurrency'], domain, currencyTicker)

/** Resolves the address of the domain in the field, or the text itself. */
export function AddressModal({ bridge, currencyCode, title = strings.address_modal_default_header }: Props) {
  const [text, setText] = useState('')
  const [status, setStatus] = useState(strings.fragment_send_address)
  const [resolved, setResolved] = useState<{ text: string; address: string }>()
  const newestLookUp = useRef<object>(undefined)

  async function lookUp(domain: string) {
    const lookUp = (newestLookUp.current = {})
    const isNewest = () => newestLookUp.current === lookUp
    setStatus(strings.resolving)
    try {
      const address = await resolveDomain(domain, currencyCode)
      if (!isNewest()) return
      setStatus(address)
      setResolved({ text: domain, address })
    } catch (error) {
      if (!isNewest()) return
      if (error instanceof ResolutionError) {
        setStatus(statusOf(error))
        setResolved(undefined)
      } else console.log('No answer about a domain:', String(error))
    }
  }
  function handleChange(newText: string) {
    if (isDomain(newText)) void lookUp(newText)
    setText(newText)
  }
  const handleSubmit = () => bridge.resolve(resolved?.text === text ? resolved.address : text)
  const handleClose = () => bridge.resolve(undefined)

  return (
    <ThemedModal bridge={bridge} onCancel={handleClose}>
      <ModalTitle center>{title}</ModalTitle>
      <OutlinedTextInput
        aria-label={strings.fragment_send_address}
        autoCapitalize="none"
        autoCorrect={false}
        label={status}
        marginRem={[1, 0.5]}
        returnKeyType="search"
        value={text}
        onChangeText={handleChange}
        onSubmitEditing={handleSubmit}
      />
      <MainButton alignSelf="center" label={strings.submit} marginRem={0.5} type="secondary" onPress={handleSubmit} />
      <ModalCloseArrow onPress={handleClose} />
    </ThemedModal>
  )
}
