import { FlashList } from '@shopify/flash-list'
import { useState } from 'react'
import { View } from 'react-native'

import { listTokens, matchTokens } from './listTokens'
import { ManageTokensHeader } from './ManageTokensHeader'
import { ManageTokensRow } from './ManageTokensRow'
import { ListCell } from '../../../platform/ListCell'
import { approveTokenTerms } from '../../actions/tokens/approveTokenTerms'
import { setWalletEnabledTokens } from '../../actions/tokens/enabledTokens'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { checkEnabledTokensArray } from '../../actions/wallets/mostRecentWallets'
import { DividerLine } from '../../components/themed/DividerLine'
import { LoadingScene } from '../../components/themed/LoadingScene'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { getPluginId, getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { ADD_TOKEN, EDIT_TOKEN } from '../../navigation/sceneKeys'
import type { MANAGE_TOKENS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector, useStore } from '../../state/hooks'
import type { GuiWallet } from '../../state/types/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const add = (codes: string[], code: string) => (codes.includes(code) ? codes : [...codes, code])
const remove = (codes: string[], code: string) => codes.filter((other) => other !== code)

/** Chooses the tokens that a wallet shows. */
export function ManageTokensScene({ navigation, route }: SceneProps<typeof MANAGE_TOKENS>) {
  const { walletId } = route.params
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  const store = useStore()
  const wallet = useSelector(({ ui }): GuiWallet | undefined => ui.wallets.byId[walletId])
  const customTokens = useSelector(({ ui }) => ui.settings.customTokens)
  const isPending = useSelector(({ ui }) => ui.wallets.manageTokensPending)
  const [searchValue, setSearchValue] = useState('')
  const [tokensToEnable, setTokensToEnable] = useState<string[]>([])
  const [tokensToDisable, setTokensToDisable] = useState<string[]>([])

  if (wallet == null) return <LoadingScene /> // it has just been created
  const { currencyCode, enabledTokens, metaTokens, name, type } = wallet
  const pluginId = getPluginId(type)
  const { isCustomTokensSupported = false } = getSpecialCurrencyInfo(type)
  const tokens = listTokens(wallet, customTokens)
  // what was switched on for another wallet counts only where this one's chain has it
  const added = tokensToEnable.filter((code) => tokens.some((token) => token.currencyCode === code))
  const enabledList = [...new Set([...added, ...enabledTokens])].filter((code) => !tokensToDisable.includes(code))

  function toggleToken(code: string, enabled: boolean) {
    setTokensToEnable((codes) => (enabled ? add : remove)(codes, code))
    setTokensToDisable((codes) => (enabled ? remove : add)(codes, code))
  }

  async function handleSelectWallet() {
    const wallets = Object.values(store.getState().ui.wallets.byId)
    const hasTokens = (other: GuiWallet) => other.metaTokens.length > 0
    const allowedCurrencyCodes = [...new Set(wallets.filter(hasTokens).map((other) => other.currencyCode))]
    const excludeWalletIds = wallets.filter((other) => !hasTokens(other)).map(({ id }) => id)
    const picked = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} excludeWalletIds={excludeWalletIds} headerTitle={strings.select_wallet} />
    ))
    if (picked.walletId != null) navigation.setParams({ walletId: picked.walletId })
  }

  async function handleSave() {
    const { fileStore } = store.getState().core
    if (enabledList.length > 0 && !(await approveTokenTerms(fileStore, currencyCode))) return
    void dispatch(setWalletEnabledTokens(walletId, enabledList, tokensToDisable))
    void dispatch(checkEnabledTokensArray(walletId, enabledList))
    navigation.goBack()
  }

  const editToken = (code: string) => navigation.push(EDIT_TOKEN, { walletId, currencyCode: code, metaTokens })
  return (
    <SceneWrapper>
      <ManageTokensHeader
        changeSearchValue={setSearchValue}
        currencyCode={currencyCode}
        searchValue={searchValue}
        walletId={walletId}
        walletName={name}
        onSelectWallet={() => void handleSelectWallet()}
      />
      <View style={styles.list}>
        <FlashList
          CellRendererComponent={ListCell}
          data={matchTokens(tokens, searchValue)}
          extraData={enabledList}
          keyboardShouldPersistTaps="handled"
          keyExtractor={(token) => token.currencyCode}
          renderItem={({ item }) => (
            <ManageTokensRow
              enabledList={enabledList}
              goToEditTokenScene={metaTokens.includes(item) ? undefined : editToken}
              metaToken={item}
              symbolImage={getCurrencyIcon(pluginId, item.contractAddress).symbolImage}
              toggleToken={toggleToken}
              walletId={walletId}
            />
          )}
        />
      </View>
      <DividerLine marginRem={[0, 1]} />
      <View style={styles.buttons}>
        <View style={styles.button}>
          <MainButton busy={isPending} label={strings.string_save} type="secondary" onPress={handleSave} />
        </View>
        {isCustomTokensSupported ? (
          <View style={styles.button}>
            <MainButton label={strings.addtoken_add} type="secondary" onPress={() => navigation.push(ADD_TOKEN, { walletId })} />
          </View>
        ) : null}
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  list: { flex: 1 },
  buttons: { flexDirection: 'row', paddingVertical: rem(0.5) },
  button: { flex: 1, margin: rem(0.5) },
}))
