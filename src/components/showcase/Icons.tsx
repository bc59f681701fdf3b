import { View } from 'react-native'

import glyphs from '../../assets/fonts/glyphs.json'
import { useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { ZelkText } from '../themed/ZelkText'

export function Icons() {
  const { iconTappable, rem } = useTheme()
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {glyphs.map(({ name }) => (
        <View key={name} style={{ alignItems: 'center', width: rem(4) }}>
          <Fontello aria-hidden color={iconTappable} name={name} size={rem(1.5)} />
          <ZelkText style={{ fontSize: rem(0.6) }}>{name}</ZelkText>
        </View>
      ))}
    </View>
  )
}
