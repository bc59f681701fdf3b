import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { createRef } from 'react'
import { AppState } from 'react-native'
import type { AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'

import { AddressTile } from './AddressTile'
import type { AddressTileRef } from './AddressTile'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { clipboard } from '../../../platform/clipboard'
import { makeStore } from '../../state/makeStore'
import { OverlayHost } from '../themed/OverlayHost'

const getText = jest.spyOn(clipboard, 'getText').mockResolvedValue('')

/** A wallet that reads a text when the test says so. */
function makeWallet() {
  const answers: { [text: string]: (uri?: ZelkParsedUri) => void } = {}
  const parseUri = (text: string) =>
    new Promise<ZelkParsedUri>((resolve, reject) => (answers[text] = (uri) => (uri == null ? reject(new Error('Unknown')) : resolve(uri))))
  return { wallet: { parseUri } as Partial<ZelkCurrencyWallet> as ZelkCurrencyWallet, answers }
}

function show(first: ZelkCurrencyWallet) {
  const tile = createRef<AddressTileRef>()
  const onChangeAddress = jest.fn()
  const draw = (wallet: ZelkCurrencyWallet, recipientAddress = '') => (
    <Provider store={makeStore()}>
      <AddressTile
        addressTileRef={tile}
        coreWallet={wallet}
        currencyCode="BTC"
        isCameraOpen={false}
        lockInputs={false}
        recipientAddress={recipientAddress}
        resetSendTransaction={() => {}}
        title="To"
        onChangeAddress={onChangeAddress}
      />
    </Provider>
  )
  const { rerender } = render(draw(first))
  const enter = (text: string) => act(async () => void tile.current!.onChangeAddress(text))
  const setRecipient = (address: string) => rerender(draw(first, address))
  return { enter, onChangeAddress, setRecipient, changeWallet: (wallet: ZelkCurrencyWallet) => rerender(draw(wallet)) }
}

test('takes the newest entry alone, and only for the wallet that it was made for', async () => {
  const { wallet, answers } = makeWallet()
  const { enter, onChangeAddress, changeWallet } = show(wallet)
  await enter('first')
  await enter('second')
  await act(async () => answers.second({ publicAddress: 'second' }))
  await act(async () => answers.first({ publicAddress: 'first' }))
  await enter('third')
  changeWallet(makeWallet().wallet)
  await act(async () => answers.third({ publicAddress: 'third' }))
  expect(onChangeAddress.mock.calls).toEqual([[{ isSendUsingFioAddress: false }, { publicAddress: 'second' }]])
  expect(screen.getByRole('button', { name: 'Enter' })).toBeTruthy()
})

test('offers to paste what the wallet can pay to, and asks before money is at risk', async () => {
  getText.mockResolvedValue('old')
  const { wallet, answers } = makeWallet()
  const { onChangeAddress } = show(wallet)
  await waitFor(() => expect(answers.old).toBeDefined())
  expect(screen.queryByRole('button', { name: 'Paste' })).toBeNull()
  await act(async () => answers.old({}))

  const ask = jest.spyOn(OverlayHost, 'show').mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  for (const times of [0, 1]) {
    await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Paste' })))
    await act(async () => answers.old({ publicAddress: 'new', legacyAddress: 'old' }))
    expect(onChangeAddress).toHaveBeenCalledTimes(times)
  }
  expect(ask).toHaveBeenCalledTimes(2)
})

test('reads the clipboard when the app comes back, and not after a question of the system; pastes what was copied last', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  getText.mockClear().mockResolvedValueOnce('first').mockResolvedValueOnce('second')
  const { wallet, answers } = makeWallet()
  const { onChangeAddress } = show(wallet)
  const change = (...states: AppStateStatus[]) => act(async () => states.forEach((state) => listen.mock.lastCall![1](state)))
  await waitFor(() => expect(getText).toHaveBeenCalled())
  await change('inactive', 'active')
  expect(getText).toHaveBeenCalledTimes(1)
  await act(async () => answers.first({ publicAddress: 'first' }))
  await change('inactive', 'background', 'active')
  expect(getText).toHaveBeenCalledTimes(2)

  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Paste' })))
  await act(async () => answers.second({})) // for the button
  await act(async () => answers.second({ publicAddress: 'second' }))
  expect(onChangeAddress.mock.calls).toEqual([[expect.anything(), { publicAddress: 'second' }]])
})

test('a payment that opens with its recipient leaves the clipboard alone, until the user clears it', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  getText.mockClear()
  show(makeWallet().wallet).setRecipient('of a link')
  screen.getByTestId('shield') // from the second half of a double press on what stood there
  await act(async () => new Promise((resolve) => setTimeout(resolve, 10)))
  for (const state of ['background', 'active'] as const) await act(async () => listen.mock.lastCall![1](state))
  expect(getText).not.toHaveBeenCalled()
  await act(async () => void fireEvent.press(screen.getByRole('button')))
  expect(getText).toHaveBeenCalledTimes(1)
})
