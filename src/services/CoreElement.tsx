import { coreOptions } from './coreOptions'
import { nativeIo } from './nativeIo'
import { MakeZelkContext } from '../../core-shim/context/MakeZelkContext'
import type { ZelkContext } from '../../core-shim/types/context'
import { EnvConfig } from '../helpers/EnvConfig'

export interface CoreElementProps {
  onContext: (context: ZelkContext) => void
  onError: (error: Error) => void
}

/** Holds the wallet core. */
export const CoreElement = ({ onContext, onError }: CoreElementProps) => (
  <MakeZelkContext
    {...coreOptions}
    allowDebugging={EnvConfig.DEBUG_CORE || EnvConfig.DEBUG_PLUGINS}
    debug={EnvConfig.DEBUG_CORE}
    nativeIo={nativeIo}
    onError={onError}
    onLoad={onContext}
  />
)
