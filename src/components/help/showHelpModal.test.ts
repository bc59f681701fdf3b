import { showHelpModal } from './showHelpModal'
import { showError } from '../themed/showError'

const mockFailure = new Error('No network')
jest.mock('./HelpModal', () => {
  throw mockFailure
})
jest.mock('../themed/showError', () => ({ showError: jest.fn() }))

test('help that cannot be loaded says so', async () => {
  await showHelpModal()
  expect(showError).toHaveBeenCalledWith(mockFailure)
})
