import { useEffect } from 'react'
import { AppState } from 'react-native'
import { sprintf } from 'sprintf-js'

import { links } from '../../../platform/links'
import { permissions } from '../../../platform/permissions'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'
import type { Permission } from '../../state/types/permissions'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalMessage } from '../themed/ModalMessage'
import { showError } from '../themed/showError'
import { ThemedModal } from '../themed/ThemedModal'

interface Props {
  /** Resolves whether the feature has to be left. */
  bridge: OverlayBridge<boolean>
  mandatory: boolean
  name: string
  permission: Permission
}

/** Leads to the system's settings. A mandatory permission keeps it open until it is granted. */
export function PermissionsSettingModal({ bridge, mandatory, name, permission }: Props) {
  useEffect(() => {
    if (!mandatory) return
    const listener = AppState.addEventListener('change', () => {
      permissions.check(permission).then((status) => {
        if (status === 'granted') bridge.resolve(false)
      }, showError)
    })
    return () => listener.remove()
  }, [bridge, mandatory, permission])

  const handleCancel = () => bridge.resolve(mandatory)
  function handlePress() {
    links.openSettings().catch(showError)
    if (!mandatory) bridge.resolve(false)
  }
  const text = mandatory ? strings.contacts_permission_modal_enable_settings_mandatory : strings.contacts_permission_modal_enable_settings
  const message = sprintf(text, name, permission)
  return (
    <ThemedModal bridge={bridge} label={message} onCancel={handleCancel}>
      <ModalMessage>{message}</ModalMessage>
      <MainButton alignSelf="center" label={strings.string_ok_cap} marginRem={0.5} type="primary" onPress={handlePress} />
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}
