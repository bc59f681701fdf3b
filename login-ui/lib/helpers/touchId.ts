import type { ZelkAccount } from '../../../core-shim/types/account'
import { biometrics } from '../../../platform/biometrics'
import type { BiometryType } from '../../../platform/biometrics.types'
import { keychain } from '../../../platform/keychain'
import type { TouchIdInfo } from '../types'
import { isTextList, makeDeviceFile } from './makeDeviceFile'

interface FingerprintFile {
  enabledUsers: string[]
  disabledUsers: string[]
}

/** For whom biometric login is on or was turned off. */
const fingerprintFile = makeDeviceFile('fingerprint.json', (raw): FingerprintFile => {
  const { enabledUsers = [], disabledUsers = [] } = (raw ?? {}) as Partial<FingerprintFile>
  return isTextList(enabledUsers) && isTextList(disabledUsers) ? { enabledUsers, disabledUsers } : { enabledUsers: [], disabledUsers: [] }
})
const without = (users: string[], username: string) => users.filter((user) => user !== username)
const withUser = (users: string[], username: string) => [...without(users, username), username]

const loginKeyOf = (username: string) => `${username}___key_loginkey`

export async function getSupportedBiometryType(): Promise<BiometryType> {
  try {
    return await biometrics.getType()
  } catch (error) {
    console.log(String(error))
    return null
  }
}

export const supportsTouchId = async (): Promise<boolean> => (await getSupportedBiometryType()) != null

export async function isTouchEnabled(username: string): Promise<boolean> {
  const { enabledUsers } = await fingerprintFile.load()
  return enabledUsers.includes(username) && (await supportsTouchId())
}

/** A phone that was restored from a backup has the file above without the keys. One that is locked tells nothing of them. */
const hasLoginKey = (username: string): Promise<boolean> =>
  keychain.get(loginKeyOf(username)).then(
    (loginKey) => loginKey != null,
    () => true,
  )

/** The users whose login key the keychain holds and who want to use it. */
export async function getTouchUsers(): Promise<string[]> {
  const { enabledUsers, disabledUsers } = await fingerprintFile.load()
  const users = enabledUsers.filter((user) => !disabledUsers.includes(user))
  const haveKeys = await Promise.all(users.map(hasLoginKey))
  return users.filter((_user, index) => haveKeys[index])
}

export async function enableTouchId({ loginKey, username }: ZelkAccount): Promise<void> {
  if (!(await supportsTouchId())) throw new Error('TouchIdNotSupportedError')
  await keychain.set(loginKeyOf(username), loginKey)
  await fingerprintFile.change((file) => ({ enabledUsers: withUser(file.enabledUsers, username), disabledUsers: without(file.disabledUsers, username) }))
}

export async function disableTouchId({ username }: ZelkAccount): Promise<void> {
  if (!(await supportsTouchId())) return
  await keychain.remove(loginKeyOf(username))
  await fingerprintFile.change((file) => ({ enabledUsers: without(file.enabledUsers, username), disabledUsers: withUser(file.disabledUsers, username) }))
}

/** Leaves nothing with which a user who is no longer saved here could log in. */
export async function forgetTouchUser(username: string): Promise<void> {
  await keychain.remove(loginKeyOf(username))
  await fingerprintFile.change((file) => ({ ...file, enabledUsers: without(file.enabledUsers, username) }))
}

/** After a login, biometric login is on unless the user turned it off. No failure here may stop a login. */
export async function enableTouchIdAfterLogin(account: ZelkAccount): Promise<TouchIdInfo> {
  const isTouchSupported = await supportsTouchId()
  if (!isTouchSupported) return { isTouchSupported, isTouchEnabled: false }
  try {
    const { disabledUsers } = await fingerprintFile.load()
    if (!disabledUsers.includes(account.username)) await enableTouchId(account)
  } catch (error) {
    console.log(String(error))
  }
  return { isTouchSupported, isTouchEnabled: await isTouchEnabled(account.username).catch(() => false) }
}

/** The user's login key, once they have passed the system's check. */
export async function getLoginKey(username: string, promptMessage: string, fallbackLabel: string): Promise<string | undefined> {
  if (!(await getTouchUsers()).includes(username) || !(await supportsTouchId())) return
  const loginKey = await keychain.get(loginKeyOf(username))
  if (loginKey == null || loginKey.length <= 10) {
    console.log('No valid loginKey for TouchID')
    return
  }
  if (await biometrics.authenticate({ promptMessage, fallbackLabel })) return loginKey
  console.log('Failed to authenticate TouchID')
}
