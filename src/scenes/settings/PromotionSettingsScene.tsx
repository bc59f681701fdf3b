import { View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { PressShield } from '../../../ui-kit/PressShield'
import { activatePromotion } from '../../actions/referral/activatePromotion'
import { removePromotion } from '../../actions/referral/changeReferral'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** How the app and the account came to their user, and the account's promotion codes. */
export function PromotionSettingsScene() {
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const device = useSelector((state) => state.deviceReferral)
  const { installerId, promotions } = useSelector((state) => state.account.accountReferral)

  const origins = [
    device.installerId == null ? strings.settings_promotion_device_normal : sprintf(strings.settings_promotion_device_installer, device.installerId),
    ...(device.currencyCodes == null ? [] : [sprintf(strings.settings_promotion_device_currencies, device.currencyCodes.join(', '))]),
    installerId == null ? strings.settings_promotion_account_normal : sprintf(strings.settings_promotion_account_installer, installerId),
  ]
  async function handleCode(code: string): Promise<true> {
    await dispatch(activatePromotion(code))
    return true
  }
  const handleAdd = () =>
    void OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        autoCapitalize="none"
        autoCorrect={false}
        bridge={bridge}
        returnKeyType="go"
        title={strings.settings_promotion_add}
        onSubmit={handleCode}
      />
    ))
  return (
    <SceneWrapper scroll>
      <SettingsHeaderRow label={strings.settings_promotion_affiliation_header} />
      <View style={styles.origins}>
        {origins.map((text) => (
          <ZelkText key={text} numberOfLines={0} style={styles.origin}>
            {text}
          </ZelkText>
        ))}
      </View>
      <SettingsHeaderRow label={strings.settings_promotion_header} />
      <View>
        {promotions.map((promotion) => (
          <SettingsTappableRow
            key={promotion.installerId}
            action="delete"
            label={promotion.installerId}
            onPress={() => dispatch(removePromotion(promotion.installerId))}
          />
        ))}
        <SettingsTappableRow action="add" label={strings.settings_promotion_add} onPress={handleAdd} />
        <PressShield key={promotions.length} />
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, settingsRowBackground }) => ({
  origins: { backgroundColor: settingsRowBackground, padding: rem(0.5) },
  origin: { margin: rem(0.5) },
}))
