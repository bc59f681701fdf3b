import type { ComponentType } from 'react'

import { LoadingScene } from '../components/themed/LoadingScene'
import { useSelector } from '../state/hooks'

/** A scene that shows only while the account's settings are there. */
export const ifLoggedIn = <Props extends object>(Scene: ComponentType<Props>) =>
  function IfLoggedIn(props: Props) {
    return useSelector((state) => state.ui.settings.loginStatus) ? <Scene {...props} /> : <LoadingScene />
  }
