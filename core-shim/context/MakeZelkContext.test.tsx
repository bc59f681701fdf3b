import { render } from '@testing-library/react-native'

import { defaultOnLog } from '../logs'
import { MakeFakeZelkWorld } from './MakeFakeZelkWorld'
import { MakeZelkContext } from './MakeZelkContext'

const mockRoot = { makeZelkContext: jest.fn(), makeFakeZelkWorld: jest.fn() }
jest.mock('../../wallet-core/coreRoot', () => ({ zelkCoreRoot: mockRoot }))

const settle = () => new Promise((resolve) => setTimeout(resolve, 10))
const logSettings = { defaultLogLevel: 'warn', sources: {} }
beforeEach(() => jest.clearAllMocks())

test('the core gets the context options, and the app the context', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue()
  const context = { appId: 'a' }
  mockRoot.makeZelkContext.mockResolvedValue(context)
  const onLoad = jest.fn()
  const options = { appId: 'old', apiKey: 'key' }
  const { rerender } = render(<MakeZelkContext appId="a" logSettings={logSettings} onLoad={onLoad} options={options} />)
  rerender(<MakeZelkContext appId="a" debug onLoad={onLoad} options={options} />)
  await settle()
  expect(mockRoot.makeZelkContext.mock.calls).toEqual([[{}, {}, { onLog: defaultOnLog }, [], expect.objectContaining({ appId: 'a', apiKey: 'key' })]])
  expect(onLoad.mock.calls).toEqual([[context]])
  expect(warn).toHaveBeenCalledTimes(1)
})

test.each([
  ['the core', () => mockRoot.makeZelkContext.mockRejectedValue(new Error('broken')), jest.fn()],
  [
    'onLoad',
    () => mockRoot.makeZelkContext.mockResolvedValue({}),
    () => {
      throw new Error('broken')
    },
  ],
])('a failure of %s reaches onError', async (_, prepare, onLoad) => {
  prepare()
  const onError = jest.fn()
  render(<MakeZelkContext onError={onError} onLoad={onLoad} />)
  await settle()
  expect(onError.mock.calls).toEqual([[new Error('broken')]])
})

test('the fake world gets its users', async () => {
  const onLoad = jest.fn()
  const users = [{ username: 'somebody' }]
  render(<MakeFakeZelkWorld onLoad={onLoad} users={users} />)
  await settle()
  expect(mockRoot.makeFakeZelkWorld.mock.calls[0][4]).toBe(users)
  expect(onLoad).toHaveBeenCalledTimes(1)
})

test('both insist on onLoad', () => {
  jest.spyOn(console, 'error').mockReturnValue()
  const nothing = undefined as never
  expect(() => render(<MakeZelkContext onLoad={nothing} />)).toThrow(new TypeError('No onLoad passed to MakeZelkContext'))
  expect(() => render(<MakeFakeZelkWorld onLoad={nothing} users={[]} />)).toThrow(new TypeError('No onLoad passed to MakeFakeZelkWorld'))
})
