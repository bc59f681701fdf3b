import type { ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { Action } from '../Action'
import { initialState, sendConfirmation } from './sendConfirmation'
import type { GuiMakeSpendInfo } from '../types/GuiMakeSpendInfo'

const spend = (spendInfo: ZelkSpendInfo, guiMakeSpendInfo?: GuiMakeSpendInfo): Action => ({
  type: 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO',
  data: { spendInfo, authRequired: 'pin', guiMakeSpendInfo },
})
const ask = (guiMakeSpendInfo: GuiMakeSpendInfo) => spend({ spendTargets: [], metadata: guiMakeSpendInfo.metadata }, guiMakeSpendInfo)
const answer = (transaction: ZelkTransaction | null): Action => ({
  type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION',
  data: { error: null, forceUpdateGui: true, transaction },
})
const run = (...actions: Action[]) => actions.reduce(sendConfirmation, initialState)

test.each([
  [['1000', '250'], '1250'],
  [['1000', undefined, ''], '1000'],
  [['', '250'], '7'],
  [['', ''], ''],
  [[], '7'],
])('the amounts %j make %s', (amounts, nativeAmount) => {
  const spendTargets = amounts.map((amount) => ({ nativeAmount: amount }))
  expect(run(spend({ spendTargets: [{ nativeAmount: '7' }] }), spend({ spendTargets })).nativeAmount).toBe(nativeAmount)
})

test('a new spend asks for a new transaction and keeps what it says nothing about', () => {
  const state = run(
    ask({ publicAddress: 'old', customNetworkFee: { satPerByte: 5 }, metadata: { name: 'Bob' } }),
    answer(initialState.transaction),
    spend({
      spendTargets: [{ publicAddress: 'new', nativeAmount: '1', otherParams: { isSendUsingFioAddress: true, uniqueIdentifier: 'memo' } }, {}],
      metadata: { notes: 'Lunch' },
    }),
  )
  expect(state).toMatchObject({ transaction: null, authRequired: 'pin', isSendUsingFioAddress: true, transactionMetadata: { notes: 'Lunch' } })
  expect(state.guiMakeSpendInfo).toMatchObject({
    publicAddress: 'new',
    uniqueIdentifier: 'memo',
    networkFeeOption: 'standard',
    customNetworkFee: { satPerByte: 5 },
    metadata: { name: 'Bob', notes: 'Lunch' },
  })
})

test('a request counts at once, with its hooks, until a reset empties it', () => {
  const onDone = () => {}
  const actions = [ask({ metadata: { name: 'Bob' }, onDone }), ask({ metadata: { notes: 'Lunch' }, customNetworkFee: {}, publicAddress: undefined })]
  const state = run(...actions)
  expect(state.guiMakeSpendInfo.metadata).toMatchObject({ name: 'Bob', notes: 'Lunch' })
  expect(state.guiMakeSpendInfo.onDone).toBe(onDone)
  expect(run(...actions, answer(null), answer(null)).forceUpdateGuiCounter).toBe(2)

  const reset = run(...actions, { type: 'UI/SEND_CONFIRMATION/RESET' })
  expect(reset.question).toBeGreaterThan(state.question)
  expect(reset.guiMakeSpendInfo.onDone).toBeUndefined()
  expect(reset.guiMakeSpendInfo.metadata).toEqual({ name: '', category: '', notes: '', amountFiat: 0, bizId: 0 })
})
