import { Image, Platform } from 'react-native'

import { links } from '../../../platform/links'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { STORE_PAGES } from '../../helpers/maker'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'

const logoForDark = require('../../assets/logo/logo_icon.png')
const logoForLight = require('../../assets/logo/logo_icon_light.png')

interface Props {
  bridge: OverlayBridge
  /** The user wants to hear no more of this version. */
  onSkip: () => void
}

export function UpdateModal({ bridge, onSkip }: Props) {
  const { isDark, rem } = useTheme()
  const handleClose = () => bridge.resolve(undefined)
  const logo = <Image aria-hidden source={isDark ? logoForDark : logoForLight} style={{ height: rem(1.75), width: rem(1.75) }} />

  async function handleUpdate() {
    await links.open(Platform.OS === 'ios' ? STORE_PAGES.ios : STORE_PAGES.android)
    handleClose()
  }
  function handleSkip() {
    onSkip()
    handleClose()
  }
  return (
    <ThemedModal bridge={bridge} onCancel={handleClose}>
      <ModalTitle icon={logo}>{strings.update_header}</ModalTitle>
      <ModalMessage>{strings.update_fresh}</ModalMessage>
      <MainButton label={strings.update_now} marginRem={0.5} type="primary" onPress={handleUpdate} />
      <MainButton label={strings.update_later} marginRem={0.5} type="secondary" onPress={handleSkip} />
      <ModalCloseArrow onPress={handleClose} />
    </ThemedModal>
  )
}
