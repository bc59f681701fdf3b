import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import { addToken } from '../../actions/tokens/addToken'
import { DividerLine } from '../../components/themed/DividerLine'
import { ZelkText } from '../../components/themed/ZelkText'
import { walletScenes } from '../../components/wallets/walletScenes'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Ends the list with what could be added to it. */
export function WalletListFooter() {
  const dispatch = useDispatch()
  const theme = useTheme()
  const styles = getStyles(theme)
  const { createWallet, manageTokens } = walletScenes

  const drawButton = (label: string, onPress: () => void) => (
    <Touchable style={styles.button} onPress={onPress}>
      <Ionicons aria-hidden color={theme.textLink} name="add" size={theme.rem(1.5)} />
      <ZelkText style={styles.label}>{label}</ZelkText>
    </Touchable>
  )
  return (
    <>
      <DividerLine />
      <View style={styles.row}>
        {drawButton(strings.wallet_list_add_wallet, createWallet)}
        {drawButton(strings.wallet_list_add_token, () => dispatch(addToken(manageTokens)))}
      </View>
    </>
  )
}

const getStyles = cacheStyles(({ rem, textLink, tileBackground }) => ({
  row: { flexDirection: 'row' },
  button: {
    alignItems: 'center',
    backgroundColor: tileBackground,
    flex: 1,
    flexDirection: 'row',
    height: rem(3.25),
    justifyContent: 'center',
    paddingHorizontal: rem(0.5),
  },
  label: { color: textLink, flexShrink: 1, marginLeft: rem(0.25) },
}))
