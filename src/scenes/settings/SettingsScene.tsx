import { settingsRows } from './settingsRows'
import { showUnlockSettingsModal } from '../../actions/settings/showUnlockSettingsModal'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import type { SETTINGS_OVERVIEW } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'

/** From here a user reaches every setting of the account and the app. */
export function SettingsScene({ navigation }: SceneProps<typeof SETTINGS_OVERVIEW>) {
  const dispatch = useDispatch()
  const isLocked = useSelector((state) => state.ui.settings.changesLocked)

  return (
    <SceneWrapper scroll>
      {settingsRows.map((row, index) => {
        if (typeof row === 'function') {
          const Row = row
          return <Row key={index} navigation={navigation} />
        }
        const { isGuarded = false, label, scene } = row
        const isClosed = isGuarded && isLocked
        return (
          <SettingsTappableRow
            key={index}
            disabled={isClosed}
            label={label}
            onPress={() => (isClosed ? void dispatch(showUnlockSettingsModal()) : navigation.push(scene))}
          />
        )
      })}
    </SceneWrapper>
  )
}
