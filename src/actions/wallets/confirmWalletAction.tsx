import type { ReactNode } from 'react'

import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'

/** Asks before something happens to a wallet. */
export async function confirmWalletAction(title: string, confirmLabel: string, ...messages: ReactNode[]): Promise<boolean> {
  const answer = await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal bridge={bridge} buttons={{ confirm: { label: confirmLabel }, cancel: { label: strings.string_cancel_cap } }} title={title}>
      {messages.map((message, i) => (
        <ModalMessage key={i}>{message}</ModalMessage>
      ))}
    </ButtonsModal>
  ))
  return answer === 'confirm'
}
