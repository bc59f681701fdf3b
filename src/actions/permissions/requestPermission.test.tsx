/*
 * Drives the permission request through its rendered dialog, with the system's permissions and the
 * text storage replaced by mocks. The first test follows the contacts question through being
 * cleared, declined, skipped and allowed; its steps build on each other through the stored texts.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'

import { requestPermission } from './requestPermission'
import { permissions } from '../../../platform/permissions'
import { OverlayHost } from '../../components/themed/OverlayHost'

const mockTexts = new Map<string, string>()
jest.mock('../../../platform/textStore', () => ({
  textStore: { read: async (name: string) => mockTexts.get(name) ?? null, write: async (name: string, text: string) => void mockTexts.set(name, text) },
}))
jest.mock('../../../platform/permissions', () => ({ permissions: { check: jest.fn(async () => 'denied'), request: jest.fn(async () => 'granted') } }))

test('explains once why it wants the contacts, and the system asks only those who agree', async () => {
  render(<OverlayHost />)
  const cleared = requestPermission('contacts')
  await screen.findByRole('button', { name: 'Deny' })
  // Clearing resolves the request with undefined and stores no answer, which is why the question
  // shows up again in the next step.
  await act(async () => OverlayHost.clear()) // a logout is no answer
  expect(await cleared).toBeUndefined()
  await waitFor(() => expect(screen.queryAllByRole('button', { name: 'Deny' }).length).toBe(0))

  const declined = requestPermission('contacts')
  fireEvent.press(await screen.findByRole('button', { name: 'Deny' }))
  expect(await declined).toBe('denied')
  expect(permissions.request).not.toHaveBeenCalled()
  // The earlier refusal is remembered, so this resolves without a dialog; no button is pressed
  // here.
  expect(await requestPermission('contacts')).toBeUndefined()

  // Waits until the old dialog is gone, or the next press could hit its button.
  await waitFor(() => expect(screen.queryAllByRole('button', { name: 'Allow' }).length).toBe(0))
  mockTexts.clear() // a new install
  const allowed = requestPermission('contacts')
  fireEvent.press(await screen.findByRole('button', { name: 'Allow' }))
  expect(await allowed).toBe('granted')
})

test('asks for the camera at once, but never for what only the settings change', async () => {
  expect(await requestPermission('camera')).toBe('granted')
  // Forgets the call made just above, so that the last check counts the blocked case alone.
  jest.mocked(permissions.request).mockClear()
  jest.mocked(permissions.check).mockResolvedValueOnce('blocked')
  expect(await requestPermission('camera')).toBe('blocked')
  expect(permissions.request).not.toHaveBeenCalled()
})
