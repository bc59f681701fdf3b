import { useSelector } from '../../state/hooks'

/** What a FIO address has left, as far as it is known by now. */
export const useBundledTxs = (fioAddressName: string): number | undefined =>
  useSelector((state) => state.ui.scenes.fioAddress.fioAddresses.find(({ name }) => name === fioAddressName)?.bundledTxs)
