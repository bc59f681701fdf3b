import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'

import { isTokenTaken } from './isTokenTaken'
import { isFilled, isTooSmallOrLarge, TokenFields } from './TokenFields'
import { showSystemAlert } from '../../../platform/systemAlert'
import { deleteCustomToken, editCustomToken } from '../../actions/tokens/customTokens'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { decimalPlacesToDenomination, denominationToDecimalPlaces } from '../../helpers/amounts'
import { strings } from '../../locales/strings'
import type { EDIT_TOKEN } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'

const refuse = (message: string) => showSystemAlert(strings.edittoken_delete_title, message)

/** Changes one of the user's own tokens, or takes it back. */
export function EditTokenScene({ route }: SceneProps<typeof EDIT_TOKEN>) {
  const { walletId, currencyCode: oldCode, metaTokens } = route.params
  const dispatch = useDispatch()
  const customTokens = useSelector(({ ui }) => ui.settings.customTokens)
  const walletType = useSelector(({ core }) => core.account.currencyWallets[walletId]?.type ?? '')
  const isPending = useSelector(({ ui }) => ui.scenes.editToken.editCustomTokenProcessing)

  const [token] = useState(() => customTokens.find(({ currencyCode }) => currencyCode === oldCode))
  const [form, setForm] = useState({
    currencyName: token?.currencyName ?? '',
    currencyCode: oldCode,
    contractAddress: token?.contractAddress ?? '',
    decimalPlaces: token == null ? '' : denominationToDecimalPlaces(token.denomination),
  })
  useEffect(() => {
    if (token == null) void refuse(strings.edittoken_improper_token_load)
  }, [token])

  async function handleSave() {
    const code = form.currencyCode.trim().toUpperCase()
    const typed = { ...form, currencyCode: code }
    setForm(typed)
    if (!isFilled(typed)) return void refuse(strings.addtoken_default_error_message)
    if (isTokenTaken({ metaTokens, type: walletType }, customTokens, typed, oldCode)) return void refuse(strings.edittoken_duplicate_currency_code)
    const { contractAddress, currencyName, decimalPlaces } = form
    if (isNaN(parseInt(decimalPlaces)) || isTooSmallOrLarge(decimalPlaces)) return void refuse(strings.edittoken_invalid_decimal_places)
    await dispatch(editCustomToken(walletId, currencyName, code, contractAddress, decimalPlacesToDenomination(decimalPlaces), oldCode))
  }

  async function handleDelete() {
    const answer = await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_delete }, cancel: { label: strings.string_cancel_cap } }}
        message={strings.edittoken_delete_prompt}
        title={strings.string_delete}
      />
    ))
    if (answer === 'ok') await dispatch(deleteCustomToken(oldCode))
  }

  return (
    <SceneWrapper avoidKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled">
        <TokenFields form={form} instructions={strings.edittoken_top_instructions} onChange={setForm} />
        <View style={{ flexDirection: 'row', justifyContent: 'center' }}>
          <MainButton label={strings.edittoken_delete_token} marginRem={[1, 0.5, 2]} type="secondary" onPress={handleDelete} />
          <MainButton busy={isPending} label={strings.string_save} marginRem={[1, 0.5, 2]} type="secondary" onPress={handleSave} />
        </View>
      </ScrollView>
    </SceneWrapper>
  )
}
