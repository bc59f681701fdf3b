import { render, screen } from '@testing-library/react-native'

import { App } from './App'
import { splash } from '../platform/splash'

const mockFailure = new Error('The scene is broken')
jest.mock('./services/ZelkCoreManager', () => ({
  ZelkCoreManager() {
    throw mockFailure
  },
}))
jest.mock('../platform/splash', () => ({ splash: { hide: jest.fn(async () => {}) } }))

test('a crash while the app draws shows the crash scene, and the log says why', () => {
  jest.spyOn(console, 'error').mockReturnValue()
  const log = jest.spyOn(console, 'log').mockReturnValue()
  render(<App />)
  expect(screen.getByText('Oops!')).toBeTruthy()
  expect(log).toHaveBeenCalledWith('Showing crash screen:', 'Error: The scene is broken')
  expect(splash.hide).toHaveBeenCalledTimes(1)
})
