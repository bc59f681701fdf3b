import { Platform, Switch, View } from 'react-native'

import { useTheme } from '../../theme/themeContext'

// the row does all: in a browser, the switch would be a second thing to reach with the keyboard
const makeInert = (view: View | null) => {
  if (Platform.OS === 'web' && view != null) Object.assign(view, { inert: true })
}

// browsers would draw it in a colour of their own
const knobColor = Platform.OS === 'web' ? { activeThumbColor: 'white', thumbColor: 'white' } : undefined

/** What a row with the role of a switch shows at its right end. */
export function SwitchKnob({ disabled, value }: { disabled?: boolean; value: boolean }) {
  const { rem, toggleButton, toggleButtonOff } = useTheme()
  return (
    <View ref={makeInert} aria-hidden style={{ marginHorizontal: rem(0.5), pointerEvents: 'none' }}>
      <Switch
        {...knobColor}
        disabled={disabled}
        ios_backgroundColor={toggleButtonOff}
        trackColor={{ false: toggleButtonOff, true: toggleButton }}
        value={value}
      />
    </View>
  )
}
