import * as LocalAuthentication from 'expo-local-authentication'

import type { Biometrics } from './biometrics.types'

export const biometrics: Biometrics = {
  async getType() {
    if (!(await LocalAuthentication.isEnrolledAsync())) return null
    const types = await LocalAuthentication.supportedAuthenticationTypesAsync()
    if (types.includes(LocalAuthentication.AuthenticationType.FACIAL_RECOGNITION)) return 'FaceID'
    return types.includes(LocalAuthentication.AuthenticationType.FINGERPRINT) ? 'TouchID' : null
  },
  async authenticate({ promptMessage, fallbackLabel }) {
    const result = await LocalAuthentication.authenticateAsync({ promptMessage, fallbackLabel, disableDeviceFallback: true })
    return result.success
  },
}
