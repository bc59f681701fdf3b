import { useEffect, useEffectEvent, useState } from 'react'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { createFioWallet } from '../../actions/fio/createFioWallet'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showToast } from '../../components/themed/showToast'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { FIO_STR } from '../../helpers/constants'
import { coinsOf } from '../../helpers/filters'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'

/** The FIO wallet that a new name will belong to. Whoever has none gets one. */
export function useOwnerWallet() {
  const dispatch = useDispatch()
  const fioWallets = useSelector((state) => state.ui.wallets.fioWallets)
  const [picked, setPicked] = useState<ZelkCurrencyWallet | undefined>(fioWallets[0])
  const [isLoading, setLoading] = useState(picked == null)

  const create = useEffectEvent(async () => {
    if (picked != null) return picked
    showToast(strings.preparing_fio_wallet)
    return await dispatch(createFioWallet()).catch(() => undefined) // shown by the store
  })
  useEffect(() => {
    void create().then((wallet) => {
      setPicked((current) => current ?? wallet)
      setLoading(false)
    })
  }, [])

  async function pick() {
    const { walletId } = await OverlayHost.show<{ walletId?: string }>((bridge) => (
      <WalletListModal allowedCurrencyCodes={coinsOf([FIO_STR])} bridge={bridge} headerTitle={strings.select_wallet} />
    ))
    if (walletId != null) setPicked(fioWallets.find(({ id }) => id === walletId))
  }
  return { isLoading, pick, wallet: picked }
}
