import { authenticateAsync } from 'expo-local-authentication'
import { AppState } from 'react-native'

import { biometrics } from './biometrics'

jest.mock('expo-local-authentication', () => ({ authenticateAsync: jest.fn(async () => ({ success: true })) }))

test('whoever has left the app is not asked for a finger', async () => {
  const ask = () => biometrics.authenticate({ promptMessage: 'Log in', fallbackLabel: 'Password' })
  AppState.currentState = 'background'
  expect(await ask()).toBe(false)
  expect(authenticateAsync).not.toHaveBeenCalled()
  AppState.currentState = 'active'
  expect(await ask()).toBe(true)
})
