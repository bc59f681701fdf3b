import { sprintf } from 'sprintf-js'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { Tile } from '../../components/themed/Tile'
import { useOwnModals } from '../../components/themed/useOwnModals'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { getGuiMakeSpendInfo } from '../../state/selectors/sendConfirmation'

interface Props {
  coreWallet: ZelkCurrencyWallet
  onChange: (uniqueIdentifier: string) => void
}

/** The memo or tag by which some payees know whose money it is. Shows only for currencies that have one. */
export function UniqueIdentifierTile({ coreWallet, onChange }: Props) {
  const ask = useOwnModals()
  const uniqueIdentifier = useSelector((state) => getGuiMakeSpendInfo(state).uniqueIdentifier)
  const { uniqueIdentifierInfo } = getSpecialCurrencyInfo(coreWallet.currencyInfo.pluginId)
  if (uniqueIdentifierInfo == null) return null
  const { addButtonText, identifierName, keyboardType } = uniqueIdentifierInfo

  async function handlePress() {
    const text = await ask<string>((bridge) => (
      <TextInputModal
        autoCapitalize="none"
        autoCorrect={false}
        bridge={bridge}
        inputLabel={identifierName}
        keyboardType={keyboardType}
        maxLength={coreWallet.currencyInfo.memoMaxLength}
        message={sprintf(strings.unique_identifier_modal_description, identifierName)}
        submitLabel={strings.unique_identifier_modal_confirm}
        title={identifierName}
      />
    ))
    if (text != null) onChange(keyboardType === 'numeric' ? readTypedNumber(text) : text)
  }
  return <Tile body={uniqueIdentifier ?? addButtonText} title={identifierName} type="touchable" onPress={handlePress} />
}
