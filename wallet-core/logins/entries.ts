import { base64 } from '@scure/base'

import type { CoreIo } from '../io'
import { entryKeys, openBox, sealBox, slowEntryKeys } from './entryKeys'
import type { KeyCost } from './keyCost'
import { measureKeyCost } from './keyCost'
import type { Login } from './Login'
import type { LoginChange } from '../server/LoginServer'

const passwordTime = 1000 // milliseconds

/** Sealed with the login key, so that PIN login can be turned on again without the PIN. */
interface PinSettings {
  cost: KeyCost
  proof: string
  enabled: boolean
}

export async function passwordEntry(io: CoreIo, loginKey: Uint8Array, password: string) {
  const passwordCost = await measureKeyCost(io, passwordTime)
  const keys = await slowEntryKeys(io, password, passwordCost)
  return { passwordCost, proofs: { password: keys.proof }, boxes: { password: sealBox(io, keys, base64.encode(loginKey)) } } satisfies LoginChange
}

const pinSettingsBox = (io: CoreIo, loginKey: Uint8Array, settings: PinSettings): LoginChange => ({
  proofs: { pin: settings.enabled ? settings.proof : null },
  boxes: { pinSettings: sealBox(io, entryKeys(loginKey), JSON.stringify(settings)) },
})

/** A PIN is typed often, so its key takes a quarter of the password's time. */
export const makePinCost = (io: CoreIo, passwordCost: KeyCost): KeyCost => ({ ...passwordCost, salt: base64.encode(io.random(32)), N: passwordCost.N / 4 })

export async function pinEntry(io: CoreIo, loginKey: Uint8Array, cost: KeyCost, pin: string, enabled: boolean): Promise<LoginChange> {
  const keys = await slowEntryKeys(io, pin, cost)
  const { proofs, boxes } = pinSettingsBox(io, loginKey, { cost, proof: keys.proof, enabled })
  return { proofs, boxes: { ...boxes, pin: sealBox(io, keys, base64.encode(loginKey)) } }
}

export const readPinSettings = ({ loginKey, record }: Login): PinSettings | undefined =>
  JSON.parse(openBox(entryKeys(loginKey), record.boxes.pinSettings) ?? 'null') ?? undefined

export function pinSwitch(io: CoreIo, login: Login, enabled: boolean): LoginChange {
  const settings = readPinSettings(login)
  if (settings == null) throw new Error('This account has no PIN')
  return pinSettingsBox(io, login.loginKey, { ...settings, enabled })
}
