import { defaultOnLog } from '../logs'
import { ZelkCoreBridge } from './ZelkCoreBridge'
import type { ZelkContext } from '../types/context'
import type { ZelkContextOptions, ZelkCoreBridgeProps, ZelkNativeIo } from '../types/root'

interface Props extends Partial<ZelkContextOptions>, Pick<ZelkCoreBridgeProps, 'allowDebugging' | 'debug'> {
  onLoad: (context: ZelkContext) => void
  onError?: (error: Error) => void
  nativeIo?: ZelkNativeIo
  pluginUris?: string[]
  /** Deprecated: the context options in one record. */
  options?: Partial<ZelkContextOptions>
}

let warned = false
function warnOnce() {
  if (!warned) console.warn('The MakeZelkContext options prop is deprecated - just pass the context options as normal props.')
  warned = true
}

/** Starts the wallet core. Every property without another meaning is a context option. */
export function MakeZelkContext({
  allowDebugging,
  debug,
  nativeIo = {},
  onError = (error) => console.error(String(error)),
  onLoad,
  options,
  pluginUris = [],
  ...rest
}: Props) {
  if (onLoad == null) throw new TypeError('No onLoad passed to MakeZelkContext')
  if (options != null) warnOnce()
  const contextOptions = { ...options, ...rest } as ZelkContextOptions
  const { crashReporter, onLog = defaultOnLog } = contextOptions

  return (
    <ZelkCoreBridge
      allowDebugging={allowDebugging}
      debug={debug}
      onError={onError}
      onLoad={async (io, root) => onLoad(await root.makeZelkContext(io, { ...nativeIo }, { crashReporter, onLog }, pluginUris, contextOptions))}
    />
  )
}
