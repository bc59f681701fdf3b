import Ionicons from '@expo/vector-icons/Ionicons'

import { Touchable } from '../../../ui-kit/Touchable'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { ZelkText } from '../../components/themed/ZelkText'
import { WalletProgressIcon } from '../../components/wallets/WalletProgressIcon'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  currencyCode: string
  walletId: string
  walletName: string
  searchValue: string
  changeSearchValue: (text: string) => void
  onSelectWallet: () => void
}

/** Whose tokens show, with a way to another wallet and the search. */
export function ManageTokensHeader({ currencyCode, walletId, walletName, searchValue, changeSearchValue, onSelectWallet }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <SceneHeader underline>
      <Touchable style={styles.title} onPress={onSelectWallet}>
        <WalletProgressIcon currencyCode={currencyCode} walletId={walletId} />
        <ZelkText numberOfLines={1} style={styles.name}>
          {walletName}
        </ZelkText>
        <Ionicons aria-hidden color={theme.iconTappable} name="chevron-forward" size={theme.rem(1.5)} />
      </Touchable>
      <ZelkText style={styles.instructions}>{strings.managetokens_top_instructions}</ZelkText>
      <OutlinedTextInput
        searchIcon
        label={strings.search_tokens}
        marginRem={[0.5, 1, 0, 0]}
        returnKeyType="search"
        value={searchValue}
        onChangeText={changeSearchValue}
      />
    </SceneHeader>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, rem }) => ({
  title: { alignItems: 'center', flexDirection: 'row', marginRight: rem(1), paddingVertical: rem(0.75) },
  name: { flex: 1, fontFamily: fontFaceMedium },
  instructions: { marginBottom: rem(0.5), marginRight: rem(1) },
}))
