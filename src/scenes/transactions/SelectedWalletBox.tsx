import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'

import { StakingBox } from './StakingBox'
import { Touchable } from '../../../ui-kit/Touchable'
import { pickSelectedWallet } from '../../actions/wallets/pickSelectedWallet'
import { toggleAccountBalanceVisibility } from '../../actions/wallets/toggleAccountBalanceVisibility'
import { ZelkText } from '../../components/themed/ZelkText'
import { WalletProgressIcon } from '../../components/wallets/WalletProgressIcon'
import { getPluginId, getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { REQUEST, SEND } from '../../navigation/sceneKeys'
import { useDispatch, useSelector } from '../../state/hooks'
import { getCryptoBalance, getFiatBalance } from '../../state/selectors/balances'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  walletId: string
  currencyCode: string
}

/** The wallet whose history shows, what it holds, and what can be done with it. */
export function SelectedWalletBox({ currencyCode, walletId }: Props) {
  const dispatch = useDispatch()
  const theme = useTheme()
  const styles = getStyles(theme)
  const name = useSelector(({ ui }) => ui.wallets.byId[walletId].name)
  const pluginId = useSelector(({ ui }) => getPluginId(ui.wallets.byId[walletId].type))
  const isVisible = useSelector(({ ui }) => ui.settings.isAccountBalanceVisible)
  const unit = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode).name)
  const cryptoBalance = useSelector((state) => (isVisible ? `${getCryptoBalance(state, walletId, currencyCode)} ${unit}` : undefined))
  const fiatBalance = useSelector((state) => (isVisible ? getFiatBalance(state, walletId, currencyCode) : undefined))

  const drawButton = (scene: typeof SEND | typeof REQUEST, label: string, icon: 'arrow-down' | 'arrow-up') => (
    <Touchable style={styles.button} onPress={() => Actions.push(scene)}>
      <Ionicons aria-hidden color={theme.iconTappable} name={icon} size={theme.rem(1.25)} />
      <ZelkText style={styles.buttonText}>{label}</ZelkText>
    </Touchable>
  )
  return (
    <View style={styles.box}>
      <Touchable style={styles.nameRow} onPress={() => dispatch(pickSelectedWallet())}>
        <WalletProgressIcon currencyCode={currencyCode} size={theme.rem(1.5)} walletId={walletId} />
        <ZelkText disableFontScaling numberOfLines={1} style={styles.name}>
          {name}
        </ZelkText>
        <Ionicons aria-hidden color={theme.iconTappable} name="chevron-forward" size={theme.rem(1.25)} />
      </Touchable>
      <Touchable style={styles.balance} onPress={() => dispatch(toggleAccountBalanceVisibility())}>
        {isVisible ? (
          <>
            <ZelkText style={styles.crypto}>{cryptoBalance}</ZelkText>
            <ZelkText style={styles.fiat}>{fiatBalance}</ZelkText>
          </>
        ) : (
          <ZelkText style={styles.crypto}>{strings.string_show_balance}</ZelkText>
        )}
      </Touchable>
      {getSpecialCurrencyInfo(pluginId).isStakingSupported ? <StakingBox currencyCode={currencyCode} walletId={walletId} /> : null}
      <View style={styles.buttons}>
        {drawButton(REQUEST, strings.fragment_request_subtitle, 'arrow-down')}
        {drawButton(SEND, strings.fragment_send_subtitle, 'arrow-up')}
      </View>
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, rem, secondaryText, textLink }) => ({
  box: { marginBottom: rem(1), marginHorizontal: rem(1), marginTop: rem(0.5) },
  nameRow: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', maxWidth: '100%', paddingVertical: rem(0.5) },
  name: { flexShrink: 1, fontFamily: fontFaceMedium, marginRight: rem(0.25) },
  balance: { justifyContent: 'center', minHeight: rem(3.25) },
  crypto: { fontFamily: fontFaceMedium, fontSize: rem(1.5) },
  fiat: { color: secondaryText },
  buttons: { flexDirection: 'row', marginTop: rem(0.75) },
  button: { alignItems: 'center', flexDirection: 'row', marginRight: rem(1.5), paddingVertical: rem(0.5) },
  buttonText: { color: textLink, marginLeft: rem(0.25) },
}))
