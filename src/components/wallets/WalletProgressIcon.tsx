/*
 * Draws a currency's icon inside a ring fed by the wallet's loading progress in the store. The
 * outer component finds the picture and fixes the size; the ring keeps its own state, because its
 * colour follows the progress with a delay. That state is tied to a wallet id and starts over when
 * the id changes.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'

import { getWalletIcon } from './getWalletIcon'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { ProgressRing } from '../themed/ProgressRing'

interface Props {
  currencyCode: string
  size?: number
  /**
   * When absent, an empty box of the same size is drawn, so the layout beside it doesn't shift.
   */
  walletId?: string
}

/** A currency's picture in a ring that shows how far its wallet has loaded. */
export function WalletProgressIcon({ currencyCode, size, walletId = '' }: Props) {
  const theme = useTheme()
  const uri = useSelector(({ ui }) => (ui.wallets.byId[walletId] == null ? undefined : getWalletIcon(ui.wallets.byId[walletId], currencyCode)))

  // The default icon of 2 rem gets a ring of 2.25 rem around it.
  const iconSize = size ?? theme.rem(2)
  const ringSize = iconSize + theme.rem(0.25)
  return (
    <View style={[getStyles(theme).box, { height: ringSize, width: ringSize }]}>
      {walletId === '' ? null : <CurrencyIcon currencyCode={currencyCode} size={iconSize} uri={uri} />}
      {walletId === '' ? null : <SyncRing size={ringSize} walletId={walletId} />}
    </View>
  )
}

function SyncRing({ size, walletId }: { size: number; walletId: string }) {
  const theme = useTheme()
  const progress = useSelector(({ ui }) => 100 * (ui.wallets.walletLoadingProgress[walletId] ?? 0))
  // Exact equality is meant: 99.9 still counts as loading.
  const isFull = progress === 100
  // isDone picks the colour drawn now, willBeDone the one it is heading for. A wallet that is full
  // at the start has both set, so it shows the done colour without the delay.
  const [ring, setRing] = useState({ isDone: isFull, willBeDone: isFull, walletId })
  // a list draws other wallets with the same row
  if (ring.walletId !== walletId) setRing({ isDone: isFull, willBeDone: isFull, walletId })
  // a resync starts again at 5 percent
  else if (isFull ? !ring.willBeDone : ring.willBeDone && progress <= 5) setRing({ ...ring, willBeDone: isFull })

  // a full ring stays in sight for a moment
  const { isDone, willBeDone } = ring
  // Reaching 100 sets willBeDone, and half a second later isDone follows. If progress falls to 5
  // within that time, the cleanup cancels the timer and the colour never changes.
  useEffect(() => {
    if (willBeDone === isDone) return
    const timer = setTimeout(() => setRing({ isDone: willBeDone, willBeDone, walletId }), 500)
    return () => clearTimeout(timer)
  }, [isDone, walletId, willBeDone])

  // Unfinished progress is held between 5 and 95: 0 is drawn as 5, so something is visible, and 98
  // as 95, so it can't be taken for full.
  return (
    <ProgressRing
      color={isDone ? theme.walletProgressIconFillDone : theme.walletProgressIconFill}
      percent={progress === 100 ? 100 : Math.min(Math.max(progress, 5), 95)}
      size={size}
      thickness={theme.rem(0.1875)}
      trackColor={theme.walletProgressIconBackground}
    />
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  box: { alignItems: 'center', justifyContent: 'center', marginRight: rem(0.75) },
}))
