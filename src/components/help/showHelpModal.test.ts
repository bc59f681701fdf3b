import { showHelpModal } from './showHelpModal'
import { network } from '../../../platform/network'
import { loadFailure } from '../../../ui-kit/loadFailure'
import { showError } from '../themed/showError'

jest.mock('./HelpModal', () => {
  throw new Error('Loading chunk 7 failed')
})
jest.mock('../themed/showError', () => ({ showError: jest.fn() }))

test('help that cannot be loaded without a network says so', async () => {
  jest.spyOn(network, 'isConnected').mockResolvedValue(false)
  loadFailure.offline = 'No Internet connection'
  await showHelpModal()
  expect(showError).toHaveBeenCalledWith(new Error('No Internet connection'))
})
