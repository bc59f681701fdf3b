import { Image } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../ui-kit/overlay/OverlayModal'
import { MainButton } from '../../components/themed/MainButton'
import { ModalTitle } from '../../components/themed/ModalTitle'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'

/** Says that rows can be slid, while the first row below shows how. */
export function WalletListSlidingTutorialModal({ bridge }: { bridge: OverlayBridge }) {
  const { modal, rem, tutorialModalUnderlay, walletListSlideTutorialImage } = useTheme()
  const close = () => bridge.resolve(undefined)
  return (
    <OverlayModal backgroundColor={modal} borderRadius={rem(1)} bridge={bridge} padding={rem(1)} underlay={tutorialModalUnderlay} onCancel={close}>
      <ModalTitle>{strings.wallet_list_swipe_tutorial_title}</ModalTitle>
      <Image aria-hidden resizeMode="contain" source={walletListSlideTutorialImage} style={{ height: rem(3), width: '100%' }} />
      <MainButton label={strings.string_ok} marginRem={0.5} type="secondary" onPress={close} />
    </OverlayModal>
  )
}
