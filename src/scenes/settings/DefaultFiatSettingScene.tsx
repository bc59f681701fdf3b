import { Keyboard } from 'react-native'

import { setDefaultFiatRequest } from '../../actions/settings/setDefaultFiatRequest'
import { SettingsRow } from '../../components/themed/SettingsRow'
import { getSupportedFiats } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import type { DEFAULT_FIAT_SETTING } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { getDefaultFiat } from '../../state/selectors/fiatTotal'
import { SearchScene } from '../createWallet/SearchScene'

/** The currency in which the app shows what everything is worth. */
export function DefaultFiatSettingScene({ navigation }: SceneProps<typeof DEFAULT_FIAT_SETTING>) {
  const dispatch = useDispatch()
  const rows = getSupportedFiats(useSelector(getDefaultFiat))

  function handlePress(code: string): void {
    Keyboard.dismiss()
    void dispatch(setDefaultFiatRequest(code))
    navigation.goBack()
  }
  return (
    <SearchScene
      autoFocus
      getKey={({ value }) => value}
      getTexts={({ label }) => [label]}
      label={strings.settings_select_currency}
      renderRow={({ label, value }) => <SettingsRow label={label} onPress={() => handlePress(value)} />}
      rows={rows}
    />
  )
}
