import type { ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { Action } from '../Action'
import { initialState, sendConfirmation } from './sendConfirmation'
import type { GuiMakeSpendInfo } from '../types/GuiMakeSpendInfo'

const spend = (spendInfo: ZelkSpendInfo): Action => ({ type: 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO', data: { spendInfo, authRequired: 'pin' } })
const answer = (guiMakeSpendInfo: GuiMakeSpendInfo, transaction: ZelkTransaction | null = null): Action => ({
  type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION',
  data: { error: null, forceUpdateGui: true, guiMakeSpendInfo, transaction },
})
const run = (...actions: Action[]) => actions.reduce(sendConfirmation, initialState)

test.each([
  [['1000', '250'], '1250'],
  [['1000', undefined, ''], '1000'],
  [['', '250'], '7'],
  [[], '7'],
])('the amounts %j make %s', (amounts, nativeAmount) => {
  const spendTargets = amounts.map((amount) => ({ nativeAmount: amount }))
  expect(run(answer({ nativeAmount: '7' }), spend({ spendTargets })).nativeAmount).toBe(nativeAmount)
})

test('a new spend asks for a new transaction and keeps what it says nothing about', () => {
  const state = run(
    answer({ publicAddress: 'old', customNetworkFee: { satPerByte: 5 }, metadata: { name: 'Bob' } }, initialState.transaction),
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

test('metadata gathers until a reset empties it', () => {
  const actions = [answer({ metadata: { name: 'Bob' } }), answer({ metadata: { notes: 'Lunch' }, customNetworkFee: {}, publicAddress: undefined })]
  const state = run(...actions)
  expect(state.guiMakeSpendInfo.metadata).toMatchObject({ name: 'Bob', notes: 'Lunch' })
  expect(state.guiMakeSpendInfo.publicAddress).toBeUndefined()
  expect(state.transactionMetadata).toEqual({ name: 'Bob' })
  expect(state.forceUpdateGuiCounter).toBe(2)

  const reset = run(...actions, { type: 'UI/SEND_CONFIRMATION/RESET' })
  expect(reset.guiMakeSpendInfo.metadata).toEqual({ name: '', category: '', notes: '', amountFiat: 0, bizId: 0 })
})
