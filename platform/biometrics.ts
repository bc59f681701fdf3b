import * as LocalAuthentication from 'expo-local-authentication'
import { AppState, Platform } from 'react-native'

import type { Biometrics } from './biometrics.types'

// some Android phones also unlock for a photo of their owner
const isReady = async () =>
  Platform.OS === 'android'
    ? (await LocalAuthentication.getEnrolledLevelAsync()) === LocalAuthentication.SecurityLevel.BIOMETRIC_STRONG
    : LocalAuthentication.isEnrolledAsync()

export const biometrics: Biometrics = {
  async getType() {
    if (!(await isReady())) return null
    const types = await LocalAuthentication.supportedAuthenticationTypesAsync()
    // the hardware of many Android phones knows both, and it is the finger that they ask for
    if (types.includes(LocalAuthentication.AuthenticationType.FINGERPRINT)) return 'TouchID'
    return types.includes(LocalAuthentication.AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : null
  },
  async authenticate({ promptMessage, fallbackLabel }) {
    // asked behind another app, Android never answers, nor any question after that
    if (AppState.currentState === 'background') return false
    const result = await LocalAuthentication.authenticateAsync({
      promptMessage,
      fallbackLabel,
      disableDeviceFallback: true,
      biometricsSecurityLevel: 'strong',
    })
    return result.success
  },
}
