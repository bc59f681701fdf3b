/*
 * Wraps three login UI screens into scenes through one factory, which supplies the account, the
 * context and a way back. Each scene pops itself when its screen reports completion.
 */
import type { ComponentType } from 'react'

import { ChangePasswordScreen, ChangePinScreen, PasswordRecoveryScreen } from '../../../login-ui/lib/index'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import type { Navigation } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'

type ScreenProps = Parameters<typeof ChangePasswordScreen>[0]

/** A screen of the login UI below the app's own header. */
const host = (Screen: ComponentType<ScreenProps>) =>
  function ChangeScene({ navigation }: { navigation: Pick<Navigation, 'goBack'> }) {
    const account = useSelector((state) => state.core.account)
    const context = useSelector((state) => state.core.context)
    return (
      <SceneWrapper background="body">
        <Screen account={account} context={context} showHeader={false} onComplete={navigation.goBack} />
      </SceneWrapper>
    )
  }

/**
 * Made once at module level. Calling `host` during a render would give a new component type each
 * time, and React would remount the screen and lose its state.
 */
export const ChangePasswordScene = host(ChangePasswordScreen)
export const ChangePinScene = host(ChangePinScreen)
export const ChangeRecoveryScene = host(PasswordRecoveryScreen)
