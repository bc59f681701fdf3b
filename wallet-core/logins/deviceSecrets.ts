import { base64 } from '@scure/base'

import type { CoreIo } from '../io'
import { twinRecords } from '../storage/twinRecords'

/** By what the server knows this device again, for one user. */
interface DeviceSecret {
  deviceProof: string
  codeProof?: string // there once the device has had the two-factor code
}

/** They lie in the keychain, if there is one, so that a copy of the device's texts doesn't pass for the device. */
export function makeDeviceSecrets({ store, keychain, random, withLock }: CoreIo) {
  const records = twinRecords(store)
  const nameOf = (user: string) => `devices/${user}`
  const keyOf = (user: string) => `device.${user}`
  const known = new Map<string, DeviceSecret>() // a keychain fails while the phone is locked

  async function find(user: string): Promise<DeviceSecret | undefined> {
    const found: DeviceSecret | null =
      keychain == null ? await records.read<DeviceSecret>(nameOf(user)) : JSON.parse((await keychain.get(keyOf(user))) ?? 'null')
    if (found != null) known.set(user, found)
    return found ?? known.get(user)
  }
  const change = (user: string, changes: Partial<DeviceSecret>) =>
    withLock(keyOf(user), async () => {
      const old = (await find(user)) ?? { deviceProof: base64.encode(random(32)) }
      known.set(user, old) // a device that can keep nothing stays the same for as long as the app runs
      const secret = { ...old, ...changes }
      if (keychain == null) await records.write(nameOf(user), secret)
      else await keychain.set(keyOf(user), JSON.stringify(secret))
      known.set(user, secret)
    })

  return {
    /** What the device can say of itself. It is kept before the server hears of it: neither a restart nor another try makes the device a new one. */
    async read(user: string): Promise<Partial<DeviceSecret>> {
      try {
        const found = await find(user)
        if (found != null) return found
        await change(user, {})
      } catch {}
      return known.get(user) ?? {}
    },
    /** Rejects when the device can't keep it. */
    async saveCode(user: string, codeProof: string) {
      if (known.get(user)?.codeProof !== codeProof) await change(user, { codeProof })
    },
    async remove(user: string) {
      known.delete(user)
      await records.remove(nameOf(user))
      await keychain?.remove(keyOf(user)).catch(() => {})
    },
  }
}
