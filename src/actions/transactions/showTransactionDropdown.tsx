import { sprintf } from 'sprintf-js'

import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import { playReceiveSound } from '../../../platform/sounds'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { FlashNotification } from '../../components/themed/FlashNotification'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { convertNativeToDisplay } from '../../helpers/amounts'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import { useDispatch, useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import { selectWallet } from '../wallets/selectWallet'

interface Props {
  bridge: OverlayBridge
  transaction: ZelkTransaction
  walletId: string
}

function getMessage(state: RootState, { transaction, walletId }: Props): string {
  if (!state.ui.settings.loginStatus) return ''
  const { currencyCode, nativeAmount } = transaction
  const wallet = transaction.wallet ?? state.core.account.currencyWallets[walletId]
  if (wallet == null) return sprintf(strings.bitcoin_received, currencyCode)
  const { multiplier, name, symbol } = getDisplayDenomination(state, wallet.currencyInfo.pluginId, currencyCode)
  return sprintf(strings.bitcoin_received, `${symbol ? `${symbol} ` : ''}${convertNativeToDisplay(multiplier)(nativeAmount)} ${name}`)
}

/** Says that money came. A press opens the payment, in its own wallet. */
function TransactionDropdown(props: Props) {
  const { bridge, transaction, walletId } = props
  const dispatch = useDispatch()
  const message = useSelector((state) => getMessage(state, props))
  function handlePress() {
    bridge.resolve(undefined)
    dispatch(selectWallet(walletId, transaction.currencyCode))
    Actions.push(TRANSACTION_DETAILS, { zelkTransaction: transaction })
  }
  return <FlashNotification bridge={bridge} message={message} onPress={handlePress} />
}

let isShowing = false

/** One at a time: what arrives meanwhile isn't announced. */
export function showTransactionDropdown(transaction: ZelkTransaction, walletId: string): void {
  if (isShowing) return
  isShowing = true
  playReceiveSound().catch((error: unknown) => console.log(String(error)))
  void OverlayHost.show((bridge) => <TransactionDropdown bridge={bridge} transaction={transaction} walletId={walletId} />).finally(() => (isShowing = false))
}
