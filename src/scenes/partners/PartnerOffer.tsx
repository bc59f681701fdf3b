import { Image, View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import { ZelkText } from '../../components/themed/ZelkText'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'
import type { GuiPluginListEntry } from '../../helpers/partners/filterGuiPluginJson'
import { guiPlugins } from '../../helpers/partners/guiPlugins'
import { strings } from '../../locales/strings'
import type { Theme } from '../../theme/Theme'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const paymentTypeLogos: { [key: string]: keyof Theme | undefined } = {
  applepay: 'paymentTypeLogoApplePay',
  auspost: 'paymentTypeLogoAuspost',
  bank: 'paymentTypeLogoBankTransfer',
  bankgirot: 'paymentTypeLogoBankgirot',
  cash: 'paymentTypeLogoCash',
  credit: 'paymentTypeLogoCreditCard',
  debit: 'paymentTypeLogoDebitCard',
  fasterPayments: 'paymentTypeLogoFasterPayments',
  giftcard: 'paymentTypeLogoGiftCard',
  ideal: 'paymentTypeLogoIdeal',
  interac: 'paymentTypeLogoInterac',
  newsagent: 'paymentTypeLogoNewsagent',
  payid: 'paymentTypeLogoPayid',
  poli: 'paymentTypeLogoPoli',
  sofort: 'paymentTypeLogoSofort',
  swish: 'paymentTypeLogoSwish',
  upi: 'paymentTypeLogoUpi',
}

interface Props {
  offer: GuiPluginListEntry
  onPress: () => void
}

export function PartnerOffer({ offer, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { cryptoCodes, description, partnerIconPath, paymentTypeLogoKey, pluginId, title } = offer
  const partnerIcons: { [pluginId: string]: Theme['guiPluginLogoMoonpay'] | undefined } = {
    bitaccess: theme.guiPluginLogoBitaccess,
    moonpay: theme.guiPluginLogoMoonpay,
  }
  const partnerIcon = partnerIcons[pluginId] ?? (partnerIconPath == null ? undefined : { uri: `${ZELK_CONTENT_SERVER}/${partnerIconPath}` })
  const logoKey = paymentTypeLogos[paymentTypeLogoKey]
  return (
    <Touchable style={styles.offer} onPress={onPress}>
      <View style={styles.top}>
        {logoKey == null ? null : <Image aria-hidden resizeMode="contain" source={theme[logoKey] as Theme['guiPluginLogoMoonpay']} style={styles.logo} />}
        <View style={styles.texts}>
          <ZelkText style={styles.title}>{title}</ZelkText>
          {cryptoCodes.length === 0 ? null : (
            <ZelkText numberOfLines={0} style={styles.detail}>
              {`Currencies: ${cryptoCodes.join(', ')}`}
            </ZelkText>
          )}
          {description === '' ? null : (
            <ZelkText numberOfLines={0} style={styles.detail}>
              {description}
            </ZelkText>
          )}
        </View>
      </View>
      <View style={styles.partner}>
        <ZelkText style={styles.detail}>{strings.plugin_powered_by}</ZelkText>
        {partnerIcon == null ? null : <Image aria-hidden resizeMode="contain" source={partnerIcon} style={styles.partnerIcon} />}
        <ZelkText style={styles.detail}>{guiPlugins[pluginId]?.displayName}</ZelkText>
      </View>
    </Touchable>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, lineDivider, rem, secondaryText, thinLineWidth }) => ({
  offer: { borderColor: lineDivider, borderTopWidth: thinLineWidth, padding: rem(1) },
  top: { flexDirection: 'row' },
  logo: { height: rem(2), marginRight: rem(1), width: rem(2) },
  texts: { flex: 1 },
  title: { fontFamily: fontFaceMedium, marginBottom: rem(0.25) },
  detail: { color: secondaryText, fontSize: rem(0.75) },
  partner: { alignItems: 'center', columnGap: rem(0.25), flexDirection: 'row', justifyContent: 'flex-end', marginTop: rem(0.5) },
  partnerIcon: { height: rem(1), width: rem(1) },
}))
