/*
 * Gives the app its entry points and keeps one world for the whole process. The first call makes
 * it, and each later context reuses it.
 */
import { makeContext } from './context/makeContext'
import type { CoreWorld } from './CoreWorld'
import { deviceIo, sharedIo } from './deviceIo'
import { makeCoreWorld } from './makeCoreWorld'
import type { ZelkCoreRoot } from '../core-shim/types/root'

let world: CoreWorld | undefined

/** Where the app enters the core. All contexts share this device's login server and ledger. */
export const zelkCoreRoot: ZelkCoreRoot = {
  async makeZelkContext(io, nativeIo, log, pluginUris, options) {
    // Built from the device's own modules, not from the `io` passed in.
    world ??= makeCoreWorld(deviceIo, sharedIo)
    // The control is loaded on demand, in development and test builds.
    if (__DEV__ || process.env.EXPO_PUBLIC_TEST === '1') (await import('./testing/showControl')).showControl(world.network, zelkCoreRoot)
    return (await makeContext(world, log, options)).context
  },
  async makeFakeZelkWorld(io, nativeIo, log, pluginUris, users) {
    if (__DEV__) return await (await import('./testing/makeFakeWorld')).makeFakeWorld(log, users)
    throw new Error('Only development builds have a fake world')
  },
}
