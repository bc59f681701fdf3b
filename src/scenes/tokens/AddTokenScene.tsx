import { useState } from 'react'
import { ScrollView } from 'react-native'

import { isTokenTaken } from './isTokenTaken'
import { isFilled, isTooSmallOrLarge, TokenFields } from './TokenFields'
import { showSystemAlert } from '../../../platform/systemAlert'
import { addNewToken } from '../../actions/tokens/customTokens'
import { MainButton } from '../../components/themed/MainButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { decimalPlacesToDenomination } from '../../helpers/amounts'
import { strings } from '../../locales/strings'
import type { ADD_TOKEN } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'

/** Describes a token of the wallet's chain to the account. */
export function AddTokenScene({ route }: SceneProps<typeof ADD_TOKEN>) {
  const { walletId, currencyName = '', currencyCode = '', contractAddress = '', decimalPlaces = '' } = route.params
  const { dispatch, getState } = useStore()
  const [form, setForm] = useState({ currencyName, currencyCode, contractAddress, decimalPlaces })
  const isPending = useSelector(({ ui }) => ui.wallets.addTokenPending)

  async function handleSave() {
    const code = form.currencyCode.trim().toUpperCase()
    const typed = { ...form, currencyCode: code }
    setForm(typed)
    const { core, ui } = getState()
    const { currencyInfo, type } = core.account.currencyWallets[walletId]
    const isTaken = isTokenTaken({ metaTokens: currencyInfo.metaTokens, type }, ui.settings.customTokens, typed)
    if (isTaken) return void showSystemAlert(strings.manage_tokens_duplicate_currency_code)
    if (!isFilled(typed) || isTooSmallOrLarge(form.decimalPlaces)) return void showSystemAlert(strings.addtoken_invalid_information)
    await dispatch(addNewToken(walletId, form.currencyName, code, form.contractAddress, decimalPlacesToDenomination(form.decimalPlaces)))
  }

  return (
    <SceneWrapper avoidKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled">
        <TokenFields isNew form={form} instructions={strings.addtoken_top_instructions} onChange={setForm} />
        <MainButton alignSelf="center" busy={isPending} label={strings.string_save} marginRem={[1, 1, 2]} type="secondary" onPress={handleSave} />
      </ScrollView>
    </SceneWrapper>
  )
}
