/*
 * Shows how many bundled transactions a FIO address has left, a way to its settings, and the
 * wallets that it can be connected to. The owning wallet is taken from the store if it is there
 * and searched for otherwise, and the result serves both the settings and ConnectWallets. A low
 * count turns the settings row into a warning that leads to the same place.
 */
import FontAwesome from '@expo/vector-icons/FontAwesome'
import Ionicons from '@expo/vector-icons/Ionicons'
import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'

import { ConnectWallets } from './ConnectWallets'
import { useBundledTxs } from './useBundledTxs'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { getTransferredName } from '../../actions/fio/transferName'
import { ClickableRow } from '../../components/themed/ClickableRow'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { showError } from '../../components/themed/showError'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { FIO_ADDRESS_SETTINGS } from '../../navigation/sceneKeys'
import type { FIO_ADDRESS_DETAILS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { useEnd } from '../../state/runningActions'
import { findWalletByFioAddress } from '../../state/selectors/findWalletByFioAddress'
import { getWalletOfFioAddress } from '../../state/selectors/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/**
 * The warning shows below this number: 4 left brings it up, 5 does not. At 0 its text changes from
 * running out soon to none left.
 */
const BUNDLED_TXS_AMOUNT_ALERT = 5

/** One of the user's FIO addresses, and the wallets that it leads to. */
export function FioAddressDetailsScene({ navigation, route }: SceneProps<typeof FIO_ADDRESS_DETAILS>) {
  const { fioAddressName } = route.params
  const theme = useTheme()
  const styles = getStyles(theme)
  const { getState } = useStore()
  // The count passed by the previous scene fills in for as long as the hook has none to give.
  const bundledTxs = useBundledTxs(fioAddressName) ?? route.params.bundledTxs
  useEnd(getTransferredName(fioAddressName), navigation.close)

  const known = useSelector((state) => getWalletOfFioAddress(state, fioAddressName))
  // Three states matter to ConnectWallets: undefined while the search runs, null when nobody owns
  // the address, or the wallet itself.
  const [found, setFound] = useState<ZelkCurrencyWallet | null>()
  // The store's wallet wins over the searched one, so an owner that turns up there later takes
  // over without a new search.
  const fioWallet = known ?? found
  // As an effect event it reads the current state and address when called, and the effect below
  // need not list them.
  const findWallet = useEffectEvent(() => findWalletByFioAddress(getState(), fioAddressName))
  useEffect(() => {
    // The search is skipped when the store already knows the owner. If it fails, the error is
    // shown and found stays undefined, so Next in ConnectWallets remains disabled unless the store
    // comes to know the wallet.
    if (known == null) findWallet().then(setFound, showError)
  }, [known])

  function handleSettingsPress() {
    // Unlike Next, this row can be pressed during the search, and then gives the same message as
    // for an address without an owner.
    if (fioWallet == null) showError(strings.fio_wallet_missing_for_fio_address)
    else navigation.navigate(FIO_ADDRESS_SETTINGS, { fioWallet, fioAddressName, bundledTxs })
  }
  return (
    <SceneWrapper>
      <ZelkText style={styles.bundled}>{`${strings.fio_address_details_screen_bundled_txs}: ${bundledTxs}`}</ZelkText>
      {bundledTxs < BUNDLED_TXS_AMOUNT_ALERT ? (
        <ClickableRow autoHeight paddingRem={[0.75, 1]} onPress={handleSettingsPress}>
          <Ionicons aria-hidden name="warning-outline" style={styles.warningIcon} />
          <View style={styles.warning}>
            <ZelkText numberOfLines={4} style={styles.warningText}>
              {bundledTxs === 0 ? strings.fio_address_details_no_bundled_txs : strings.fio_address_details_bundled_txs_out_soon}
            </ZelkText>
          </View>
        </ClickableRow>
      ) : (
        <SettingsTappableRow action="setting" label={strings.fio_address_details_screen_manage_account_settings} onPress={handleSettingsPress} />
      )}
      <SettingsHeaderRow
        icon={<FontAwesome aria-hidden color={theme.icon} name="link" size={theme.rem(1.25)} />}
        label={strings.fio_address_details_connect_to_wallets}
      />
      <ConnectWallets fioAddressName={fioAddressName} fioWallet={fioWallet} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, warningIcon, warningText }) => ({
  bundled: { margin: rem(1), textAlign: 'center' },
  warning: { flex: 1 },
  warningIcon: { color: warningIcon, fontSize: rem(2), marginRight: rem(1) },
  warningText: { color: warningText },
}))
