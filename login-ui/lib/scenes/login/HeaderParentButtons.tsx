import { Image, StyleSheet, Text, View } from 'react-native'

import { links } from '../../../../platform/links'
import { Touchable } from '../../../../ui-kit/Touchable'
import { LOGO_SMALL } from '../../assets/images'
import { showError } from '../../components/themed/showError'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { FONTS } from '../../theme/legacyConstants'
import type { Branding } from '../../types'

/** The host's button, and who made the login UI. The host keeps them clear of the status bar. */
export function HeaderParentButtons({ branding: { appId = '', parentButton } }: { branding: Branding }) {
  return (
    <View style={styles.row}>
      {parentButton == null || parentButton.text === '' ? null : (
        <Touchable style={styles.button} onPress={parentButton.callback}>
          <Text style={parentButton.style ?? styles.text}>{parentButton.text}</Text>
        </Touchable>
      )}
      <View style={styles.space} />
      {appId === '' ? null : (
        <Touchable
          aria-label="powered by Zelk"
          role="link"
          style={[styles.button, styles.maker]}
          onPress={() => links.open(strings.zelk_site).catch(showError)}
        >
          <Text style={styles.poweredBy}>powered by</Text>
          <Image resizeMode="contain" source={LOGO_SMALL} style={styles.logo} />
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: scale(32), marginHorizontal: scale(16), marginTop: scale(24) },
  button: { height: scale(32), justifyContent: 'center' },
  text: { color: '#FFF', fontFamily: FONTS.fontFamilyRegular, fontSize: 16 },
  space: { flex: 1 },
  maker: { alignItems: 'flex-end' },
  poweredBy: { color: '#FFF', fontSize: 10, textAlign: 'right' },
  logo: { height: scale(20), width: scale(74) },
})
