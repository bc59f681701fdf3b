import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet } from 'react-native'

import { useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { useTheme } from '../../theme/themeContext'

const complete = 100

function getProgress({ ui }: RootState): number {
  const { activeWalletIds, walletLoadingProgress } = ui.wallets
  const shares = activeWalletIds.flatMap((id) => walletLoadingProgress[id] ?? [])
  if (shares.length === 0) return 0
  const mean = shares.reduce((sum, share) => sum + share, 0) / shares.length
  return mean > 0.99999 ? complete : mean * complete
}

/** How far the account's wallets have loaded. Gone for good soon after the end. */
export function WiredProgressBar() {
  const { textLink } = useTheme()
  const progress = useSelector(getProgress)
  const [value] = useState(() => new Animated.Value(progress))
  const [visible, setVisible] = useState(progress !== complete)
  const [reachedEnd, setReachedEnd] = useState(false)
  if (progress === complete && !reachedEnd) setReachedEnd(true)

  useEffect(() => {
    const motion = Animated.timing(value, { duration: 1500, easing: Easing.ease, toValue: progress, useNativeDriver: false })
    motion.start()
    return () => motion.stop()
  }, [progress, value])
  useEffect(() => {
    if (!reachedEnd) return
    const timer = setTimeout(() => setVisible(false), 2000)
    return () => clearTimeout(timer)
  }, [reachedEnd])

  if (!visible) return null
  const width = value.interpolate({ extrapolate: 'clamp', inputRange: [0, complete], outputRange: ['10%', '100%'] })
  return <Animated.View aria-hidden style={[styles.bar, { backgroundColor: textLink, width }]} />
}

const styles = StyleSheet.create({
  bar: { height: 3, left: 0, position: 'absolute', top: -3, zIndex: 1 },
})
