import { useEffect, useEffectEvent, useState } from 'react'

import type { ZelkReceiveAddress } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { refreshReceiveAddressRequest } from '../../actions/wallets/refreshReceiveAddressRequest'
import { zeroString } from '../../helpers/amounts'
import { useDispatch, useSelector } from '../../state/hooks'

interface Options {
  wallet: ZelkCurrencyWallet
  receiveAddress: ZelkReceiveAddress
  currencyCode: string
  nativeAmount: string
}

/** The wallet's address and the link that asks for a payment to it. Both are missing while the wallet has none to give. */
export function useRequestUri({ currencyCode, nativeAmount, receiveAddress, wallet }: Options) {
  const dispatch = useDispatch()
  const useLegacyAddress = useSelector((state) => state.ui.scenes.requestType.useLegacyAddress)
  const publicAddress = (useLegacyAddress && receiveAddress.legacyAddress) || receiveAddress.publicAddress
  const [encoded, setEncoded] = useState<{ publicAddress: string; currencyCode: string; uri?: string }>()
  const [attempt, setAttempt] = useState(0)

  const encodeUri = () => wallet.encodeUri({ publicAddress, currencyCode, nativeAmount: zeroString(nativeAmount) ? undefined : nativeAmount })
  const encodeNow = useEffectEvent(encodeUri)
  useEffect(() => {
    let isNewest = true
    let timer: ReturnType<typeof setTimeout>
    async function askAgain() {
      await dispatch(refreshReceiveAddressRequest(wallet.id))
      if (isNewest) setAttempt((before) => before + 1)
    }
    encodeNow().then(
      (uri) => {
        if (isNewest) setEncoded({ publicAddress, currencyCode, uri })
      },
      (error) => {
        console.log(`${wallet.id} - no payment link:`, String(error))
        if (!isNewest) return
        setEncoded({ publicAddress, currencyCode })
        timer = setTimeout(() => void askAgain(), 2000)
      },
    )
    return () => {
      isNewest = false
      clearTimeout(timer)
    }
  }, [attempt, currencyCode, dispatch, nativeAmount, publicAddress, wallet])

  const isCurrent = encoded?.publicAddress === publicAddress && encoded.currencyCode === currencyCode
  const hasFailed = publicAddress === '' || (isCurrent && encoded.uri == null)
  return { address: hasFailed ? undefined : publicAddress, encodeUri, uri: isCurrent ? encoded.uri : undefined }
}
