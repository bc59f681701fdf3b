import { act, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { FioActionSubmit } from './FioActionSubmit'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { updateWalletsRequest } from '../../actions/wallets/updateWalletsRequest'
import { getFioMethods, getRenewalFee, renewFioDomain } from '../../helpers/fio/fioActions'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'

jest.mock('../themed/Slider', () => ({ Slider: 'Slider' }))

let opened: TestAccount
beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  opened = await openTestAccount()
})
afterAll(() => opened.core.close())

test('whoever has paid without an answer can slide again, though too little is left', async () => {
  const { account, core, store } = opened
  const fioWallet = await account.createCurrencyWallet('wallet:fio', { name: 'FIO', fiatCurrencyCode: 'iso:USD' })
  await startWallet(fioWallet)
  const { publicKey } = fioWallet.publicWalletInfo.keys
  await getFioMethods(fioWallet).fioAction('registerFioDomain', { fio_domain: 'anns', max_fee: 1e12, owner_fio_public_key: publicKey })
  await settle()

  const onSuccess = jest.fn()
  render(
    <Provider store={store}>
      <FioActionSubmit
        cancelOperation={() => {}}
        fioWallet={fioWallet}
        getOperationFee={getRenewalFee}
        name="renew"
        onSubmit={(wallet, fee) => renewFioDomain(wallet, 'anns', fee)}
        onSuccess={onSuccess}
      />
    </Provider>,
  )
  const getSlider = () => screen.UNSAFE_getByType('Slider' as any).props
  await waitFor(() => expect(getSlider().disabled).toBe(false))
  core.control.loseAnswer()
  await act(async () => void (await getSlider().onSlidingComplete()))
  await act(async () => {
    await settle()
    await store.dispatch(updateWalletsRequest())
  })
  screen.getByText('200.00 FIO')
  expect([onSuccess.mock.calls.length, getSlider().disabled]).toEqual([0, false])
  await act(async () => void (await getSlider().onSlidingComplete()))
  expect(onSuccess).toHaveBeenCalledTimes(1)
})
