import { useEffect } from 'react'
import { Image, Keyboard, ScrollView, View } from 'react-native'

import { HelpWebViewModal } from './HelpWebViewModal'
import { deviceInfo } from '../../../platform/deviceInfo'
import { links } from '../../../platform/links'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { KNOWLEDGE_BASE_URL, SUPPORT_PHONE, SUPPORT_TICKET_URL, ZELK_URL } from '../../helpers/maker'
import { PLATFORM } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { OverlayHost } from '../themed/OverlayHost'
import { SelectableRow } from '../themed/SelectableRow'
import { ThemedModal } from '../themed/ThemedModal'
import { ZelkText } from '../themed/ZelkText'

const logoForDark = require('../../assets/logo/logo_large.png')
const logoForLight = require('../../assets/logo/logo_large_light.png')

const openPage = (uri: string, title: string) => void OverlayHost.show((bridge) => <HelpWebViewModal bridge={bridge} title={title} uri={uri} />)

const rows = [
  {
    icon: 'help_idea',
    title: strings.help_knowledge_base,
    subTitle: strings.help_knowledge_base_text,
    onPress: () => openPage(KNOWLEDGE_BASE_URL, strings.help_knowledge_base),
  },
  {
    icon: 'help_headset',
    title: strings.help_support,
    subTitle: strings.help_support_text,
    onPress: () => openPage(SUPPORT_TICKET_URL, strings.help_support),
  },
  {
    icon: 'help_call',
    title: strings.help_call,
    subTitle: strings.help_call_text,
    onPress: () => void links.open(`tel:${SUPPORT_PHONE}`).catch(() => undefined),
  },
  { icon: 'globe', title: strings.help_site, subTitle: strings.help_site_text, onPress: () => openPage(ZELK_URL, strings.help_site_text) },
]

export function HelpModal({ bridge }: { bridge: OverlayBridge }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  useEffect(() => Keyboard.dismiss(), [])

  const handleClose = () => bridge.resolve(undefined)
  const isLow = PLATFORM.deviceHeight < theme.rem(42)
  return (
    <ThemedModal bridge={bridge} onCancel={handleClose}>
      <ScrollView style={styles.content}>
        <Image aria-hidden resizeMode="contain" source={theme.isDark ? logoForDark : logoForLight} style={styles.logo} />
        <ModalTitle center paddingRem={[0, 1, 0.5]}>
          {strings.help_modal_title}
        </ModalTitle>
        {rows.map(({ icon, ...row }, i) => (
          <SelectableRow
            key={icon}
            arrowTappable
            icon={<Fontello aria-hidden color={theme.iconTappable} name={icon} size={theme.rem(1.5)} />}
            underline={i < rows.length - 1}
            {...row}
          />
        ))}
        <View style={isLow ? styles.nearFooter : styles.footer}>
          <ZelkText style={styles.version}>{`${strings.help_version} ${deviceInfo.appVersion}`}</ZelkText>
          <ZelkText style={styles.version}>{`${strings.help_build} ${deviceInfo.buildNumber}`}</ZelkText>
        </View>
      </ScrollView>
      <ModalCloseArrow onPress={handleClose} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  content: { flexGrow: 0 },
  logo: { alignSelf: 'center', height: 48, marginTop: rem(0.5), width: 132 },
  footer: { marginTop: rem(1.5) },
  nearFooter: { marginTop: rem(0.5) },
  version: { color: secondaryText, fontSize: rem(0.75), textAlign: 'center' },
}))
