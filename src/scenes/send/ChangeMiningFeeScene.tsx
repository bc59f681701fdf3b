import { useState } from 'react'
import { ScrollView } from 'react-native'

import { FeeIcon } from './FeeIcon'
import type { FeeOption } from '../../../core-shim/types/transaction'
import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { Alert } from '../../components/themed/Alert'
import { MainButton } from '../../components/themed/MainButton'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsRadioRow } from '../../components/themed/SettingsRadioRow'
import { showError } from '../../components/themed/showError'
import { FEE_STRINGS } from '../../helpers/constants'
import { showTypedNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import type { CHANGE_MINING_FEE } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'

const options: Array<{ option: FeeOption; label: string }> = [
  { option: 'high', label: strings.mining_fee_high_label_choice },
  { option: 'standard', label: strings.mining_fee_standard_label_choice },
  { option: 'low', label: strings.mining_fee_low_label_choice },
  { option: 'custom', label: strings.mining_fee_custom_label_choice },
]
const warnings: { [option in FeeOption]?: string } = { low: strings.warning_low_fee_selected, custom: strings.warning_custom_fee_selected }

/** Lets the user choose a payment's fee, and hands it back once the core would take it. */
export function ChangeMiningFeeScene({ navigation, route }: SceneProps<typeof CHANGE_MINING_FEE>) {
  const { guiMakeSpendInfo, maxSpendSet, onSubmit, wallet } = route.params
  const fields = wallet.currencyInfo.defaultSettings?.customFeeSettings
  const [networkFeeOption, setNetworkFeeOption] = useState(guiMakeSpendInfo.networkFeeOption ?? 'standard')
  const [customNetworkFee, setCustomNetworkFee] = useState(() => {
    const { customNetworkFee: known = {} } = guiMakeSpendInfo
    if (fields == null || Object.keys(known).length === fields.length) return known
    return Object.fromEntries(fields.map((field) => [field, '']))
  })
  const warning = warnings[networkFeeOption]

  async function handleSubmit() {
    const { currencyCode, spendTargets = [] } = guiMakeSpendInfo
    const trialTargets = spendTargets.map((target) => ({ ...target, nativeAmount: maxSpendSet || target.nativeAmount === '' ? '0' : target.nativeAmount }))
    try {
      await wallet.makeSpend({ spendTargets: trialTargets, networkFeeOption, customNetworkFee, currencyCode })
    } catch (error) {
      const { name, message } = error as Error
      return showError(name === 'ErrorBelowMinimumFee' ? `${strings.invalid_custom_fee} ${message}` : message)
    }
    if (!navigation.isFocused()) return // the user went back meanwhile
    onSubmit(networkFeeOption, customNetworkFee)
    navigation.goBack()
  }

  return (
    <SceneWrapper avoidKeyboard>
      <SceneHeader underline withTopMargin title={strings.title_change_mining_fee} />
      <ScrollView keyboardShouldPersistTaps="handled">
        {options.map(({ option, label }) =>
          option === 'custom' && fields == null ? null : (
            <SettingsRadioRow key={option} label={label} value={option === networkFeeOption} onPress={() => setNetworkFeeOption(option)}>
              <FeeIcon option={option} />
            </SettingsRadioRow>
          ),
        )}
        {networkFeeOption === 'custom' &&
          fields?.map((field) => (
            <OutlinedTextInput
              key={field}
              autoCorrect={false}
              autoFocus={false}
              keyboardType="numeric"
              label={FEE_STRINGS[field] ?? field}
              marginRem={[1.25, 1, 0.5]}
              returnKeyType="search"
              value={showTypedNumber(String(customNetworkFee[field] ?? ''))}
              onChangeText={(text) => setCustomNetworkFee({ ...customNetworkFee, [field]: readTypedNumber(text) })}
            />
          ))}
        {warning == null ? null : (
          <Alert marginRem={[1.5, 1, 0.5]} message={strings.warning_low_or_custom_fee} numberOfLines={0} title={warning} type="warning" />
        )}
        <MainButton alignSelf="center" label={strings.string_done_cap} marginRem={[2, 1]} type="secondary" onPress={handleSubmit} />
      </ScrollView>
    </SceneWrapper>
  )
}
