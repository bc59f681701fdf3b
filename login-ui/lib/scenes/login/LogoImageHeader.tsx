import { useRef } from 'react'
import { Image, StyleSheet } from 'react-native'

import { TapArea } from './TapArea'
import { LOGO_BIG } from '../../assets/images'
import { scale } from '../../helpers/scaling'
import type { Branding } from '../../types'

/** The host's logo, with a door for those who know to tap it five times in two seconds. */
export function LogoImageHeader({ branding: { primaryLogo = LOGO_BIG, primaryLogoCallback } }: { branding: Branding }) {
  const taps = useRef(0)

  function handleTap(): void {
    if (primaryLogoCallback == null) return
    taps.current += 1
    if (taps.current === 1) setTimeout(() => (taps.current = 0), 2000)
    if (taps.current < 5) return
    taps.current = 0
    primaryLogoCallback()
  }
  return (
    <TapArea style={styles.box} onPress={handleTap}>
      <Image resizeMode="contain" source={primaryLogo} style={styles.logo} />
    </TapArea>
  )
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', paddingBottom: scale(24), width: '100%' },
  logo: { height: scale(44), width: '100%' },
})
