import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { ZelkText } from '../../components/themed/ZelkText'
import { MAX_TOKEN_CODE_CHARACTERS } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { useTheme } from '../../theme/themeContext'

export interface TokenForm {
  currencyName: string
  currencyCode: string
  contractAddress: string
  decimalPlaces: string
}

export const isFilled = (form: TokenForm): boolean => Object.values(form).every((text) => text !== '')

/** No unit is larger than 10 to the power of 255, the most that a contract can name. */
export const isTooSmallOrLarge = (decimalPlaces: string): boolean => parseInt(decimalPlaces) < 0 || parseInt(decimalPlaces) > 255

interface Props {
  form: TokenForm
  instructions: string
  isNew?: boolean
  onChange: (form: TokenForm) => void
}

/** What the user tells of a token. */
export function TokenFields({ form, instructions, isNew = false, onChange }: Props) {
  const { rem } = useTheme()
  const look = { autoCorrect: false, autoFocus: false, marginRem: [0.75, 1, 1], returnKeyType: 'done' } as const
  return (
    <>
      <ZelkText numberOfLines={0} style={{ margin: rem(1) }}>
        {instructions}
      </ZelkText>
      <OutlinedTextInput
        {...look}
        autoCapitalize="words"
        autoFocus={isNew}
        label={strings.addtoken_name_input_text}
        value={form.currencyName}
        onChangeText={(currencyName) => onChange({ ...form, currencyName })}
      />
      <OutlinedTextInput
        {...look}
        autoCapitalize="characters"
        label={strings.addtoken_currency_code_input_text}
        maxLength={MAX_TOKEN_CODE_CHARACTERS}
        value={form.currencyCode}
        onChangeText={(currencyCode) => onChange({ ...form, currencyCode })}
      />
      <OutlinedTextInput
        {...look}
        autoCapitalize="none"
        label={strings.addtoken_contract_address_input_text}
        value={form.contractAddress}
        onChangeText={(contractAddress) => onChange({ ...form, contractAddress: contractAddress.trim() })}
      />
      <OutlinedTextInput
        {...look}
        keyboardType="numeric"
        label={strings.addtoken_denomination_input_text}
        value={form.decimalPlaces}
        onChangeText={(text) => onChange({ ...form, decimalPlaces: readTypedNumber(text) })}
      />
    </>
  )
}
