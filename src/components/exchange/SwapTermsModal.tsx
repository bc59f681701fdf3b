import { Image, View } from 'react-native'

import { swapPluginIcons } from './swapPluginIcons'
import type { SwapTermsPages } from './swapTermsPages'
import type { ZelkSwapInfo } from '../../../core-shim/types/swap'
import { links } from '../../../platform/links'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { MainButton } from '../themed/MainButton'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  bridge: OverlayBridge<boolean>
  pages: SwapTermsPages
  swapInfo: ZelkSwapInfo
}

/** Asks whether a provider's terms are accepted. Closing it means no. */
export function SwapTermsModal({ bridge, pages, swapInfo }: Props) {
  const styles = getStyles(useTheme())
  const renderLink = (label: string, page?: string) =>
    page == null ? null : (
      <Touchable role="link" style={styles.link} onPress={() => links.open(page)}>
        <ZelkText style={styles.linkText}>{label}</ZelkText>
      </Touchable>
    )
  return (
    <ThemedModal bridge={bridge} onCancel={() => bridge.resolve(false)}>
      <View style={styles.title}>
        <Image aria-hidden source={swapPluginIcons[swapInfo.pluginId]} style={styles.logo} />
        <ModalTitle>{swapInfo.displayName}</ModalTitle>
      </View>
      <ModalMessage>{strings.swap_terms_statement}</ModalMessage>
      <MainButton label={strings.swap_terms_accept_button} marginRem={0.5} onPress={() => bridge.resolve(true)} />
      <MainButton label={strings.swap_terms_reject_button} marginRem={0.5} type="secondary" onPress={() => bridge.resolve(false)} />
      <View style={styles.links}>
        {renderLink(strings.swap_terms_terms_link, pages.termsUri)}
        {renderLink(strings.swap_terms_privacy_link, pages.privacyUri)}
        {renderLink(strings.swap_terms_kyc_link, pages.kycUri)}
      </View>
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ iconTappable, rem }) => ({
  title: { alignItems: 'center', flexDirection: 'row' },
  logo: { height: rem(1.75), margin: rem(0.5), resizeMode: 'contain', width: rem(1.75) },
  links: { flexDirection: 'row', justifyContent: 'space-around' },
  link: { flexShrink: 1, margin: rem(0.5) },
  linkText: { color: iconTappable, fontSize: rem(0.84) },
}))
