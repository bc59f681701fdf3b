import { HeaderButton } from './HeaderButton'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { showHelpModal } from '../help/showHelpModal'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  type: 'exit' | 'help'
}

const exit = { label: strings.string_exit, onPress: () => Actions.pop() }
const help = { label: strings.string_help, onPress: () => void showHelpModal() }

export function HeaderTextButton({ type }: Props) {
  const { label, onPress } = type === 'exit' ? exit : help
  return (
    <HeaderButton onPress={onPress}>
      <ZelkText>{label}</ZelkText>
    </HeaderButton>
  )
}
