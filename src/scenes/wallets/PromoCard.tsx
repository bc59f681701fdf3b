import AntDesign from '@expo/vector-icons/AntDesign'
import { Image, View } from 'react-native'

import { hideMessageTweak } from '../../actions/referral/changeReferral'
import { linkReferralWithCurrencies } from '../../actions/wallets/linkReferralWithCurrencies'
import { ButtonBox } from '../../components/themed/ButtonBox'
import { ZelkText } from '../../components/themed/ZelkText'
import { bestOfMessages } from '../../helpers/referral'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The one message that a promotion or the app's maker has for this account now. */
export function PromoCard() {
  const dispatch = useDispatch()
  const theme = useTheme()
  const styles = getStyles(theme)
  const { accountMessages } = useSelector((state) => state.account.referralCache)
  const accountReferral = useSelector((state) => state.account.accountReferral)
  const best = bestOfMessages(accountMessages, accountReferral)
  if (best == null) return null
  const { iconUri, message, uri } = best.message
  return (
    <View style={styles.card}>
      <View style={styles.message}>
        <ButtonBox paddingRem={0} onPress={() => (uri == null ? undefined : dispatch(linkReferralWithCurrencies(uri)))}>
          <View style={styles.row}>
            {iconUri == null ? null : <Image aria-hidden resizeMode="contain" source={{ uri: iconUri }} style={styles.icon} />}
            <ZelkText numberOfLines={0} style={styles.text}>
              {message}
            </ZelkText>
          </View>
        </ButtonBox>
      </View>
      <ButtonBox aria-label={strings.string_cancel_cap} onPress={() => dispatch(hideMessageTweak(best.messageId, best.messageSource))}>
        <AntDesign aria-hidden color={theme.iconTappable} name="close" size={theme.rem(1)} />
      </ButtonBox>
    </View>
  )
}

const getStyles = cacheStyles(({ rem, tileBackground }) => ({
  card: { alignItems: 'center', backgroundColor: tileBackground, flexDirection: 'row', margin: rem(1), padding: rem(0.5) },
  message: { flex: 1 },
  row: { alignItems: 'center', flexDirection: 'row' },
  icon: { height: rem(2), margin: rem(0.5), width: rem(2) },
  text: { flex: 1, margin: rem(0.5) },
}))
