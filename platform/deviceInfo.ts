import * as Application from 'expo-application'
import Constants from 'expo-constants'
import * as Device from 'expo-device'
import { Platform } from 'react-native'

import type { DeviceInfo } from './deviceInfo.types'

export const deviceInfo: DeviceInfo = {
  brand: Device.brand ?? '',
  model: Device.modelId ?? Device.modelName ?? '',
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  getUniqueId: async () => (Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId()) ?? '',
  getUserAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
}
