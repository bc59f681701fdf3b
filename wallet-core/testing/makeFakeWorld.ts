/*
 * Fills one in-memory world with an account for each given user, then hands out contexts on that
 * same world, so that those users can log in there. The context that created the accounts is
 * closed before.
 */
import type { Json, ZelkContextOptions, ZelkFakeWorld, ZelkLogBackend } from '../../core-shim/types/root'
import { makeContext } from '../context/makeContext'
import { makeCoreWorld } from '../makeCoreWorld'
import { memoryIo } from './memoryIo'

/** A core that lives in memory, on a device that knows the users already. */
export async function makeFakeWorld(log: ZelkLogBackend, users: Json[]): Promise<ZelkFakeWorld> {
  const world = makeCoreWorld(memoryIo())
  const { context, close } = await makeContext(world, log, {})
  for (const { username, password, pin } of users) await context.createAccount(String(username), String(password), String(pin))
  await close()
  return { makeZelkContext: async (options: ZelkContextOptions) => (await makeContext(world, log, options)).context }
}
