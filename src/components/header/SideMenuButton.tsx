import { HeaderButton } from './HeaderButton'
import { openDrawer } from '../../actions/navigation/openDrawer'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'

export function SideMenuButton() {
  const dispatch = useDispatch()
  const { icon, rem } = useTheme()
  return (
    <HeaderButton aria-label={strings.settings_account_title_cap} onPress={() => dispatch(openDrawer())}>
      <Fontello color={icon} name="hamburgerButton" size={rem(1)} />
    </HeaderButton>
  )
}
