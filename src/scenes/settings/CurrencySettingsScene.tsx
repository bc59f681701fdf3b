import { Text } from 'react-native'

import { CustomNodes } from './CustomNodes'
import { setDenominationKeyRequest } from '../../actions/settings/storedSettings'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsRadioRow } from '../../components/themed/SettingsRadioRow'
import { strings } from '../../locales/strings'
import type { CURRENCY_SETTINGS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** In which unit a currency shows, and over which servers its wallets reach the network. */
export function CurrencySettingsScene({ route }: SceneProps<typeof CURRENCY_SETTINGS>) {
  const { currencyCode, denominations, pluginId } = route.params.currencyInfo
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const chosen = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode).multiplier)
  const config = useSelector((state) => state.core.account.currencyConfig[pluginId])
  return (
    <SceneWrapper scroll>
      <SettingsHeaderRow label={strings.settings_denominations_title} />
      {denominations.map((denomination) => {
        const { multiplier, name, symbol = '' } = denomination
        return (
          <SettingsRadioRow
            key={multiplier}
            value={multiplier === chosen}
            onPress={() => dispatch(setDenominationKeyRequest(pluginId, currencyCode, denomination))}
          >
            <Text style={styles.unit}>
              <Text style={styles.symbol}>{symbol}</Text>
              {` - ${name}`}
            </Text>
          </SettingsRadioRow>
        )
      })}
      <CustomNodes config={config} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ fontFaceDefault, fontFaceSymbols, primaryText, rem }) => ({
  unit: { color: primaryText, fontFamily: fontFaceDefault, fontSize: rem(1), paddingLeft: rem(0.5) },
  symbol: { fontFamily: fontFaceSymbols },
}))
