import { useState } from 'react'

import type { Log } from './ComponentsPage'
import { MakeZelkContext } from '../../../core-shim/context/MakeZelkContext'
import type { ZelkContext } from '../../../core-shim/types/context'
import { initializeAccount } from '../../actions/account/initializeAccount'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { currencyPlugins } from '../../helpers/currencyPlugins'
import { useDispatch, useSelector } from '../../state/hooks'
import { MainButton } from '../themed/MainButton'
import { OverlayHost } from '../themed/OverlayHost'
import { WalletListModal } from '../wallets/WalletListModal'

const coreOptions = { appId: '', logSettings: { defaultLogLevel: 'warn', sources: {} }, plugins: currencyPlugins }
const username = 'components'
const password = 'Page of components 1'

/** The wallet picker, on an account that the page makes for itself. */
export function Wallets({ log }: { log: Log }) {
  const dispatch = useDispatch()
  const [isOpening, setOpening] = useState(false)
  const isOpen = useSelector(({ ui }) => ui.settings.loginStatus)

  async function openAccount(context: ZelkContext): Promise<void> {
    const isKnown = context.localUsers.some((user) => user.username === username)
    const account = await (isKnown ? context.loginWithPassword(username, password) : context.createAccount(username, password, '1234'))
    dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: account.localFileStore } })
    await dispatch(initializeAccount(account))
    account.watch('currencyWallets', () => void dispatch(updateWalletsRequest()))
    await pick()
  }
  async function pick(): Promise<void> {
    const { currencyCode = 'nothing' } = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal showCreateWallet bridge={bridge} headerTitle="Select Wallet" />
    ))
    log(`Picked ${currencyCode}`)
  }
  return (
    <>
      <MainButton label="Wallet picker" type="secondary" onPress={isOpen ? pick : () => setOpening(true)} />
      {isOpening ? <MakeZelkContext {...coreOptions} onLoad={openAccount} /> : null}
    </>
  )
}
