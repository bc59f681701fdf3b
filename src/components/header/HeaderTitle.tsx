import { ArrowDownTextIconButton } from './ArrowDownTextIconButton'
import { pickSelectedWallet } from '../../actions/wallets/pickSelectedWallet'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { getSelectedWallet } from '../../state/selectors/wallets'
import { useTheme } from '../../theme/themeContext'
import { ZelkText } from '../themed/ZelkText'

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
  return showWalletNameOnly ? wallet : <ArrowDownTextIconButton title={wallet} onPress={() => void dispatch(pickSelectedWallet())} />
}
