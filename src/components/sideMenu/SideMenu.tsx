import { useDeferredValue } from 'react'

import { ControlPanel } from './ControlPanel'
import { useSelector } from '../../state/hooks'

/** Nobody can open the side menu before the first scene stands, so it comes after that one. */
export function SideMenu() {
  const isUsable = useSelector((state) => state.ui.settings.loginStatus === true)
  return useDeferredValue(isUsable, false) ? <ControlPanel /> : null
}
