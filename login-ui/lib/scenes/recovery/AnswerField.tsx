import { FormField } from '../../components/legacy/FormField'
import { strings } from '../../locales/strings'
import { COLORS } from '../../theme/legacyConstants'
import { MaterialInputOnWhiteScaled } from '../../theme/legacyStyles'

interface Props {
  value: string
  isWrong: boolean
  /** In place of the hint, while it is wrong. */
  error?: string
  forceFocus?: boolean
  onChangeText: (text: string) => void
}

/** Takes the answer to a recovery question. */
export const AnswerField = ({ error = strings.answer_case_sensitive, isWrong, ...rest }: Props) => (
  <FormField
    autoCapitalize="none"
    autoCorrect={false}
    error={isWrong ? error : strings.answer_case_sensitive}
    label={strings.your_answer_label}
    style={isWrong ? MaterialInputOnWhiteScaled : calmStyle}
    {...rest}
  />
)

// the line below the field is a hint as long as nothing is wrong
const calmStyle = { ...MaterialInputOnWhiteScaled, errorColor: COLORS.SECONDARY }
