import { showHelpModal } from './showHelpModal'
import { showError } from '../themed/showError'

jest.mock('./HelpModal', () => {
  throw new Error('Loading chunk 7 failed')
})
jest.mock('../themed/showError', () => ({ showError: jest.fn() }))

test('help that cannot be loaded says so', async () => {
  await showHelpModal()
  expect(showError).toHaveBeenCalledWith(new Error('No Internet connection'))
})
