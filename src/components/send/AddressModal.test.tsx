import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { AddressModal } from './AddressModal'
import * as cache from '../../helpers/fio/fioAddressCache'
import { servers } from '../../helpers/servers'
import { makeStore } from '../../state/makeStore'
import { OverlayHost } from '../themed/OverlayHost'

servers.naming = 'https://names.test'
const answers: { [url: string]: (answer: object) => void } = {}
globalThis.fetch = jest.fn((url) => new Promise<Response>((resolve) => (answers[String(url)] = (answer) => resolve({ json: async () => answer } as Response))))
const answer = (path: string, body: object) => act(async () => answers[`https://names.test/api/v1/${path}`](body))
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Address'), text)

async function open() {
  render(
    <Provider store={makeStore()}>
      <OverlayHost />
    </Provider>,
  )
  let result!: Promise<string | undefined>
  await act(async () => {
    result = OverlayHost.show<string | undefined>((bridge) => <AddressModal bridge={bridge} currencyCode="btc" />)
  })
  const press = () => act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Submit' })))
  const submit = async () => {
    await press()
    return await result
  }
  return { press, result, submit }
}
const owned = (address: string) => ({ addresses: { BTC: address }, meta: { owner: 'ann' } })

test('resolves the address of the domain that was typed last, however late the others answer', async () => {
  const { submit } = await open()
  type('Ann.x')
  type('Ann.xyz')
  await answer('ann.xyz/btc', owned('newest'))
  await answer('ann.x', owned('older'))
  expect(screen.getByText('newest', { includeHiddenElements: true })).toBeTruthy()
  expect(await submit()).toBe('newest')
})

test.each([
  ['address', { BTC: 'address', ETH: null }],
  ['bitcoincash:address?dt=7', { BTC: ' bitcoincash:address?dt=7' }],
  ['ann.x', { BTC: null }],
  ['ann.x', { BTC: 'bitcoin:address?amount=1' }],
])('a name that is submitted at once waits for its address: %s', async (address, addresses) => {
  const { press, result } = await open()
  type('ann.x')
  await press()
  await answer('ann.x', { addresses, meta: { owner: 'ann' } })
  expect(await result).toBe(address)
})

test('a listed name needs no other press', async () => {
  jest.spyOn(cache, 'getFioAddressCache').mockResolvedValue({ addresses: { 'bob.x': true, 'bob@zelk': true } })
  for (const [name, result] of [
    ['bob.x', 'address'],
    ['bob@zelk', 'bob@zelk'],
  ]) {
    const modal = await open()
    await act(async () => void fireEvent.press(screen.getByText(name)))
    if (name === 'bob.x') await answer('bob.x', owned('address'))
    expect(await modal.result).toBe(result)
    screen.unmount()
  }
})

test('a longer text is no longer the domain, and a domain can reach nobody', async () => {
  const { submit } = await open()
  type('ann.eth')
  await answer('ann.eth/btc', owned('address'))
  type('../x?y.eth')
  await answer('..%2Fx%3Fy.eth/btc', { addresses: {}, meta: null })
  expect(screen.getByText('Domain ../x?y.eth is not registered', { includeHiddenElements: true })).toBeTruthy()
  type('ann.eths')
  expect(await submit()).toBe('ann.eths')
})
