import { useState } from 'react'
import { ScrollView, View } from 'react-native'

import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { setSpendingLimits } from '../../actions/settings/setSpendingLimits'
import { MainButton } from '../../components/themed/MainButton'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { ZelkText } from '../../components/themed/ZelkText'
import { getFiatSymbol } from '../../helpers/fiat'
import { formatNumber, prettifyNumber, showTypedNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Above which amount a payment asks for the PIN. */
export function SpendingLimitsScene() {
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const stored = useSelector((state) => state.ui.settings.spendingLimits.transaction)
  const [limit, setLimit] = useState(stored)
  const [typed, setTyped] = useState(() => formatNumber(limit.amount, { noGrouping: true }))
  const [password, setPassword] = useState('')

  function handleAmount(text: string): void {
    const { shown, amount } = readAmount(text)
    setTyped(shown)
    setLimit({ ...limit, amount })
  }
  return (
    <SceneWrapper avoidKeyboard>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <OutlinedTextInput
          secureTextEntry
          autoCapitalize="none"
          autoCorrect={false}
          autoFocus={false}
          label={strings.enter_your_password}
          marginRem={[1.5, 1]}
          value={password}
          onChangeText={setPassword}
        />
        <SettingsSwitchRow value={limit.isEnabled} onPress={() => setLimit({ ...limit, isEnabled: !limit.isEnabled })}>
          <View style={styles.texts}>
            <ZelkText numberOfLines={2}>{strings.spending_limits_tx_title}</ZelkText>
            <ZelkText numberOfLines={3} style={styles.description}>
              {strings.spending_limits_tx_description}
            </ZelkText>
          </View>
        </SettingsSwitchRow>
        <View style={!limit.isEnabled && styles.quiet}>
          <OutlinedTextInput
            autoCorrect={false}
            autoFocus={false}
            clearIcon={false}
            editable={limit.isEnabled}
            keyboardType="numeric"
            label={strings.spending_limits_tx_title}
            marginRem={[1.5, 1]}
            value={typed}
            onChangeText={handleAmount}
          />
          <ZelkText style={styles.symbol}>{getFiatSymbol(limit.isoFiatCurrencyCode)}</ZelkText>
        </View>
        <MainButton alignSelf="center" label={strings.save} marginRem={1} onPress={() => dispatch(setSpendingLimits({ transaction: limit }, password))} />
      </ScrollView>
    </SceneWrapper>
  )
}

/** What is typed stays as it is, but for letters. */
function readAmount(text: string) {
  const amount = prettifyNumber(/^-?\d*\.?\d*/.exec(readTypedNumber(text))![0])
  return { shown: showTypedNumber(amount), amount: Number(amount) || 0 }
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  content: { paddingBottom: rem(2) },
  texts: { flexBasis: '100%', flexShrink: 1, paddingHorizontal: rem(0.5), paddingVertical: rem(0.25) },
  description: { color: secondaryText, fontSize: rem(0.75), marginTop: rem(0.25) },
  quiet: { opacity: 0.5 },
  symbol: { pointerEvents: 'none', position: 'absolute', lineHeight: rem(3), right: rem(2), top: rem(1.5) },
}))
