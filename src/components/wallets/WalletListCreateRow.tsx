import type { CreateItem } from './WalletListItem'
import { WalletListRow } from './WalletListRow'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import { createAndSelectToken, createAndSelectWallet } from '../../actions/wallets/createFromPicker'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  item: CreateItem
  onPress: (walletId: string, currencyCode: string) => void
}

/** Creates a wallet or enables a token, and picks it. */
export function WalletListCreateRow({ item, onPress }: Props) {
  const { currencyCode, currencyName, parentCurrencyCode, symbolImage, walletType } = item
  const dispatch = useDispatch()
  const { fontFaceMedium, rem } = useTheme()

  const [, handlePress] = usePendingPress(async () => {
    const create = parentCurrencyCode == null ? createAndSelectWallet(walletType) : createAndSelectToken(walletType, currencyCode)
    const picked = await dispatch(create)
    if (picked != null) onPress(picked.walletId, picked.currencyCode)
  })
  return (
    <WalletListRow
      currencyCode={currencyCode}
      icon={<CurrencyIcon currencyCode={currencyCode} size={rem(2)} uri={symbolImage} />}
      walletName={currencyName}
      onPress={handlePress}
    >
      <ZelkText style={{ alignSelf: 'center', fontFamily: fontFaceMedium }}>
        {parentCurrencyCode == null ? strings.fragment_create_wallet_create_wallet : strings.wallet_list_add_token}
      </ZelkText>
    </WalletListRow>
  )
}
