import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { Text } from 'react-native'

import { ButtonsModal } from './ButtonsModal'
import { ConfirmContinueModal } from './ConfirmContinueModal'
import { ListModal } from './ListModal'
import { OverlayHost } from './OverlayHost'
import { RawTextModal } from './RawTextModal'
import { showFullScreenSpinner } from './showFullScreenSpinner'
import { TextInputModal } from './TextInputModal'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))
const tapBeside = () => fireEvent.press(screen.getByTestId('underlay', { includeHiddenElements: true }))

/** Shows a modal; the spy gets its result. */
async function show<Result>(render: (bridge: OverlayBridge<Result>) => ReactElement): Promise<jest.Mock> {
  const handleResult = jest.fn()
  await act(async () => {
    void OverlayHost.show(render).then(handleResult)
  })
  return handleResult
}

/** A task that the test ends. */
function makeTask<Result>() {
  let resolve!: (value: Result) => void
  let reject!: (error: unknown) => void
  const promise = new Promise<Result>((...ends) => ([resolve, reject] = ends))
  return { promise, resolve, reject }
}

beforeEach(() => render(<OverlayHost />))

describe('ButtonsModal', () => {
  const buttons = { ok: { label: 'Fine' }, cancel: { label: 'No' } }

  test('resolves the key of its button, or nothing on a cancel', async () => {
    const pressed = await show<'ok' | 'cancel' | undefined>((bridge) => <ButtonsModal bridge={bridge} buttons={buttons} title="Sure?" />)
    press('No')
    await waitFor(() => expect(pressed).toHaveBeenCalledWith('cancel'))

    const cancelled = await show<'ok' | 'cancel' | undefined>((bridge) => <ButtonsModal bridge={bridge} buttons={buttons} />)
    tapBeside()
    await waitFor(() => expect(cancelled).toHaveBeenCalledWith(undefined))
  })

  test('stays open until its handler yields true, and nothing else ends it when cancelling is off', async () => {
    const answers = [async () => false, async () => Promise.reject(new Error('No network')), async () => true]
    const onPress = () => answers.shift()!()
    const handleResult = await show<'ok' | undefined>((bridge) => (
      <ButtonsModal bridge={bridge} buttons={{ ok: { label: 'Try', onPress } }} closeArrow disableCancel />
    ))
    press('Cancel')
    tapBeside()
    OverlayHost.clear()
    press('Try')
    await screen.findByRole('button', { name: 'Try' })
    press('Try')
    await screen.findByText(/No network/)
    expect(handleResult).not.toHaveBeenCalled()
    press('Try')
    await waitFor(() => expect(handleResult).toHaveBeenCalledWith('ok'))
    await act(async () => OverlayHost.clear())
  })
})

describe('TextInputModal', () => {
  test('resolves the text that passed its check, which runs once at a time', async () => {
    const first = makeTask<boolean | string>()
    const second = makeTask<boolean | string>()
    const onSubmit = jest.fn((text: string) => (text === 'wrong' ? first.promise : second.promise))
    const handleResult = await show<string | undefined>((bridge) => <TextInputModal bridge={bridge} inputLabel="Name" onSubmit={onSubmit} />)
    const input = screen.getByLabelText('Name')

    fireEvent.changeText(input, 'wrong')
    press('Submit')
    fireEvent(input, 'submitEditing')
    await act(async () => first.resolve('Not this one'))
    screen.getByText('Not this one')

    fireEvent.changeText(input, 'right')
    expect(screen.queryByText('Not this one')).toBeNull()
    fireEvent(input, 'submitEditing')
    fireEvent.changeText(input, 'right and more')
    fireEvent(input, 'submitEditing')
    await act(async () => second.resolve(true))
    await waitFor(() => expect(handleResult).toHaveBeenCalledWith('right'))
    expect(onSubmit.mock.calls).toEqual([['wrong'], ['right']])
  })

  test('says nothing against a text that has changed since', async () => {
    const check = makeTask<boolean | string>()
    await show<string | undefined>((bridge) => <TextInputModal bridge={bridge} inputLabel="Name" onSubmit={() => check.promise} />)
    fireEvent.changeText(screen.getByLabelText('Name'), 'wrong')
    press('Submit')
    fireEvent.changeText(screen.getByLabelText('Name'), 'right')
    await act(async () => check.resolve('Not this one'))
    expect(screen.queryByText('Not this one')).toBeNull()
    await act(async () => OverlayHost.clear())
  })

  test('shows a check that failed and can be used again', async () => {
    const onSubmit = async () => Promise.reject(new Error('No network'))
    const handleResult = await show<string | undefined>((bridge) => <TextInputModal bridge={bridge} initialValue="a" onSubmit={onSubmit} />)
    press('Submit')
    await screen.findByText(/No network/)
    await screen.findByRole('button', { name: 'Submit' })
    expect(handleResult).not.toHaveBeenCalled()
    await act(async () => OverlayHost.clear())
  })
})

test('ListModal filters its rows and resolves the typed text', async () => {
  const filter = jest.fn((text: string, row: string) => row.includes(text))
  const handleResult = await show<string | undefined>((bridge) => (
    <ListModal bridge={bridge} label="Search" rowComponent={(row) => <Text>{row}</Text>} rowDataFilter={filter} rowsData={['Alice', 'Bob']} />
  ))
  const input = screen.getByLabelText('Search')
  fireEvent.changeText(input, 'Al')
  screen.getByText('Alice')
  expect(screen.queryByText('Bob')).toBeNull()
  fireEvent.changeText(input, '')
  screen.getByText('Bob')
  fireEvent.changeText(input, 'Al')
  expect(filter).toHaveBeenCalledTimes(2)
  fireEvent(input, 'submitEditing')
  await waitFor(() => expect(handleResult).toHaveBeenCalledWith('Al'))
})

test('RawTextModal copies its text and says so', async () => {
  const handleResult = await show((bridge) => <RawTextModal body="a long text" bridge={bridge} />)
  press('Copy')
  await waitFor(() => expect(handleResult).toHaveBeenCalled())
  await screen.findByText('Successfully copied to clipboard')
  await act(async () => OverlayHost.clear())
})

describe('ConfirmContinueModal', () => {
  test('asks for the tick and, unless it may be skipped, only ends with it', async () => {
    const handleResult = await show<boolean>((bridge) => <ConfirmContinueModal bridge={bridge} />)
    tapBeside()
    expect(screen.queryByRole('button', { name: 'Cancel' })).toBeNull()
    fireEvent.press(screen.getByRole('checkbox'))
    press('Confirm & Finish')
    await waitFor(() => expect(handleResult.mock.calls).toEqual([[true]]))
  })

  test.each([
    ['a clear of the host', false, () => OverlayHost.clear()],
    ['a tap beside it, when it may be skipped', true, tapBeside],
    ['its arrow, when it may be skipped', true, () => press('Cancel')],
  ])('ends with false on %s', async (_, isSkippable, end) => {
    const handleResult = await show<boolean>((bridge) => <ConfirmContinueModal bridge={bridge} isSkippable={isSkippable} />)
    await act(async () => end())
    await waitFor(() => expect(handleResult.mock.calls).toEqual([[false]]))
  })
})

test('showFullScreenSpinner covers the screen until its task ends, however it ends', async () => {
  const task = makeTask<never>()
  await act(async () => {
    expect(showFullScreenSpinner('Working', task.promise)).toBe(task.promise)
  })
  await act(async () => OverlayHost.clear())
  screen.getByText('Working')
  task.reject(new Error('failed'))
  await expect(task.promise).rejects.toThrow('failed')
  await waitFor(() => expect(screen.queryAllByText('Working').length).toBe(0))
})
