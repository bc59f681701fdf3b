import { defaultOnLog } from '../logs'
import { ZelkCoreBridge } from './ZelkCoreBridge'
import type { Json, ZelkCoreBridgeProps, ZelkFakeWorld, ZelkLogBackend, ZelkNativeIo } from '../types/root'

interface Props extends Partial<ZelkLogBackend>, Pick<ZelkCoreBridgeProps, 'allowDebugging' | 'debug'> {
  onLoad: (world: ZelkFakeWorld) => void
  onError?: (error: Error) => void
  nativeIo?: ZelkNativeIo
  pluginUris?: string[]
  users: Json[]
}

/** Starts a core that lives in memory and knows the given users. For development. */
export function MakeFakeZelkWorld({
  allowDebugging,
  crashReporter,
  debug,
  nativeIo = {},
  onError = (error) => console.error(String(error)),
  onLoad,
  onLog = defaultOnLog,
  pluginUris = [],
  users,
}: Props) {
  if (onLoad == null) throw new TypeError('No onLoad passed to MakeFakeZelkWorld')
  return (
    <ZelkCoreBridge
      allowDebugging={allowDebugging}
      debug={debug}
      onError={onError}
      onLoad={async (io, root) => onLoad(await root.makeFakeZelkWorld(io, { ...nativeIo }, { crashReporter, onLog }, pluginUris, users))}
    />
  )
}
