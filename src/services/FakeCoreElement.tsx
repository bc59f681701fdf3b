/*
 * Renders a simulated world with one user and, once that has loaded, makes a context in it from
 * the app's own `coreOptions` and passes this to `onContext`, while errors of the world go to
 * `onError`.
 */
import type { CoreElementProps } from './CoreElement'
import { coreOptions } from './coreOptions'
import { fakeUser } from './fakeUser'
import { nativeIo } from './nativeIo'
import { MakeFakeZelkWorld } from '../../core-shim/context/MakeFakeZelkWorld'
import { EnvConfig } from '../helpers/EnvConfig'

/** Holds a core that lives in memory, with one user. */
export default function FakeCoreElement({ onContext, onError }: CoreElementProps) {
  return (
    <MakeFakeZelkWorld
      crashReporter={coreOptions.crashReporter}
      debug={EnvConfig.DEBUG_CORE}
      nativeIo={nativeIo}
      onError={onError}
      onLoad={async (world) => onContext(await world.makeZelkContext(coreOptions))}
      users={[fakeUser]}
    />
  )
}
