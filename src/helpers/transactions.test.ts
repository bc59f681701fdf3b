import { isReceivedTransaction, isSentTransaction } from './transactions'

test('a minus marks what was sent', () => {
  const amounts = ['-0', '-5', '5', '', undefined].map((nativeAmount) => ({ nativeAmount }) as { nativeAmount: string })
  expect(amounts.map(isSentTransaction)).toEqual([true, true, false, false, false])
  expect(amounts.map(isReceivedTransaction)).toEqual([false, false, true, true, true])
})
