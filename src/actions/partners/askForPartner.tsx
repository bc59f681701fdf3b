import { sprintf } from 'sprintf-js'

import type { ZelkAccount } from '../../../core-shim/types/account'
import { PageQuestionModal } from '../../components/partners/PageQuestionModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { snooze } from '../../helpers/async'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { getSelectedWallet } from '../../state/selectors/wallets'
import type { ThunkAction } from '../../state/thunk'
import type { PickedWallet } from '../wallets/createFromPicker'
import { selectWallet } from '../wallets/selectWallet'

const patience = 10000

async function ask(title: string, message: string, yes: string, no: string): Promise<void> {
  const answer = await OverlayHost.show<'ok' | undefined>((bridge) => <PageQuestionModal bridge={bridge} message={message} no={no} title={title} yes={yes} />)
  if (answer !== 'ok') throw new Error('User denied permission')
}

export const askHistory = (walletName: string): Promise<void> =>
  ask(strings.fragment_wallets_export_transactions, sprintf(strings.transaction_history_permission, walletName), strings.yes, strings.no)

/** Shows the text with the line in front of it that is signed along. */
export const askSignature = (partner: string, message: string): Promise<void> =>
  ask(partner, `Bitcoin Signed Message:\n${message}`, strings.string_allow, strings.string_deny)

/** A page names no chain, and what it pays on another one is lost. So a code means the coin of that name, or else the token on the first chain that has it. */
function nameChain(account: ZelkAccount, code: string): string {
  const infos = getCurrencyInfos(account)
  const isNamed = ({ currencyCode }: { currencyCode: string }) => currencyCode === code.toUpperCase()
  const chain = infos.find(isNamed) ?? infos.find(({ metaTokens }) => metaTokens.some(isNamed))
  return chain == null ? code : `${chain.currencyCode}-${code}`
}

/** Lets the user pick a wallet. Resolves its currency once it is the selected one, so that the next question is about no other wallet. */
export const askWallet =
  (allowedCurrencyCodes: string[]): ThunkAction<Promise<string>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { currencyCode, walletId } = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal
        showCreateWallet
        allowedCurrencyCodes={allowedCurrencyCodes.map((code) => nameChain(account, code))}
        bridge={bridge}
        headerTitle={strings.choose_your_wallet}
      />
    ))
    if (walletId == null || currencyCode == null || !isHere()) throw new Error(strings.user_closed_modal_no_wallet)

    dispatch(selectWallet(walletId, currencyCode))
    const wallet = account.currencyWallets[walletId]
    if (getSpecialCurrencyInfo(wallet.currencyInfo.pluginId).isAccountActivationRequired && (await wallet.getReceiveAddress()).publicAddress === '') {
      throw new Error(strings.create_wallet_account_unfinished_activation_title)
    }
    const isSelected = () => getSelectedWallet(getState())?.id === walletId && getState().ui.wallets.selectedCurrencyCode === currencyCode
    for (let waited = 0; isHere() && !isSelected(); waited += 50) {
      if (waited >= patience) throw new Error(strings.user_closed_modal_no_wallet)
      await snooze(50)
    }
    return currencyCode
  }
