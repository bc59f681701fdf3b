import { ArrowDownTextIconButton } from './ArrowDownTextIconButton'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { selectWalletFromModal } from '../../actions/wallets/selectWallet'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { getSelectedWallet } from '../../state/selectors/wallets'
import { useTheme } from '../../theme/themeContext'
import { OverlayHost } from '../themed/OverlayHost'
import { ZelkText } from '../themed/ZelkText'
import { WalletListModal } from '../wallets/WalletListModal'

interface Props {
  /** Without it the title is the selected wallet, to be changed by a press. */
  title?: string
  showWalletNameOnly?: boolean
}

export function HeaderTitle({ title, showWalletNameOnly = false }: Props) {
  const dispatch = useDispatch()
  const { fontFaceBold } = useTheme()
  const walletName = useSelector((state) => getSelectedWallet(state)?.name)
  const currencyCode = useSelector((state) => state.ui.wallets.selectedCurrencyCode)

  async function pickWallet() {
    const picked = await OverlayHost.show<Partial<PickedWallet>>((bridge) => <WalletListModal bridge={bridge} headerTitle={strings.select_wallet} />)
    if (picked.walletId != null && picked.currencyCode != null) dispatch(selectWalletFromModal(picked.walletId, picked.currencyCode))
  }

  if (title) return <ZelkText>{title}</ZelkText>
  const wallet = (
    <ZelkText style={{ flexShrink: 1 }}>
      {walletName ? (
        <>
          {`${walletName}: `}
          <ZelkText style={{ fontFamily: fontFaceBold }}>{currencyCode}</ZelkText>
        </>
      ) : (
        strings.loading
      )}
    </ZelkText>
  )
  return showWalletNameOnly ? wallet : <ArrowDownTextIconButton title={wallet} onPress={() => void pickWallet()} />
}
