import { BackButton } from './BackButton'
import { HeaderTextButton } from './HeaderTextButton'
import { SideMenuButton } from './SideMenuButton'
import { ZelkLogoHeader } from './ZelkLogoHeader'
import { handleBack } from '../../actions/navigation/handleBack'
import { useDispatch } from '../../state/hooks'

function SceneBackButton() {
  const dispatch = useDispatch()
  return <BackButton onPress={() => dispatch(handleBack())} />
}

/** What the scenes' lines put into their headers. */
export const back = <SceneBackButton />
/** Holds the place of a button. */
export const empty = <BackButton isEmpty />
export const exit = <HeaderTextButton type="exit" />
export const help = <HeaderTextButton type="help" />
export const logo = <ZelkLogoHeader />
export const menu = <SideMenuButton />
