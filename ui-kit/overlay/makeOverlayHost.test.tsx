import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'

import { makeOverlayHost } from './makeOverlayHost'
import type { OverlayBridge } from './OverlayBridge'
import { OverlayDropdown } from './OverlayDropdown'
import { OverlayModal } from './OverlayModal'
import { OverlayToast } from './OverlayToast'
import { backButton } from '../../platform/backButton'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

// animations end at once here
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

test('a guest waits for a host, settles once and leaves when it removes itself', async () => {
  const Host = makeOverlayHost()
  let bridge!: OverlayBridge<string>
  const result = Host.show<string>((given) => {
    bridge = given
    return <Text>guest</Text>
  })
  const handleResult = jest.fn()
  bridge.onResult(handleResult)
  render(<Host />)
  screen.getByText('guest')

  bridge.resolve('first')
  bridge.resolve('second')
  expect(handleResult).not.toHaveBeenCalled()
  await expect(result).resolves.toBe('first')
  expect(handleResult).toHaveBeenCalledTimes(1)
  screen.getByText('guest')
  act(bridge.remove)
  expect(screen.queryByText('guest')).toBeNull()
})

test('a render function that throws rejects and leaves no guest', async () => {
  const Host = makeOverlayHost()
  const failure = new Error('broken')
  await expect(
    Host.show(() => {
      throw failure
    }),
  ).rejects.toBe(failure)
})

test('a clear reaches every guest although one throws, and can be repeated', () => {
  const { show, clear } = makeOverlayHost()
  const calls: string[] = []
  for (const name of ['a', 'b', 'c']) {
    void show((bridge) => {
      bridge.on('clear', () => {
        calls.push(name)
        if (name === 'a') clear()
        if (name === 'b') throw new Error('b fails')
      })
      return <Text>{name}</Text>
    })
  }
  expect(clear).toThrow('b fails')
  expect(clear).toThrow('b fails')
  expect(calls.join('')).toBe('abcabc')
})

test.each([
  { Frame: OverlayDropdown, openMs: 5000 },
  { Frame: OverlayToast, openMs: 3000 },
])('$Frame.name leaves by itself, or sooner when cleared', async ({ Frame, openMs }) => {
  const Host = makeOverlayHost()
  render(<Host />)
  const show = (name: string, autoHideMs?: number) =>
    act(async () => {
      const result = Host.show((bridge) => (
        <Frame autoHideMs={autoHideMs} bridge={bridge}>
          <Text>{name}</Text>
        </Frame>
      ))
      void result.then(() => results.push(name))
    })
  const results: string[] = []

  await show('short')
  await show('lasting', 0)
  await pass(openMs - 100)
  expect(results).toEqual([])
  await pass(200)
  expect(results).toEqual(['short'])
  expect(screen.queryByText('short')).toBeNull()

  await show('early')
  await act(async () => Host.clear())
  expect(results).toEqual(['short', 'lasting', 'early'])
  await waitFor(() => expect(screen.queryAllByText(/lasting|early/).length).toBe(0))
})

test('a dropdown that was tapped takes no second tap while it slides away', async () => {
  const Host = makeOverlayHost()
  render(<Host />)
  const handlePress = jest.fn()
  await act(async () => {
    void Host.show((bridge) => (
      <OverlayDropdown
        bridge={{ ...bridge, remove() {} }}
        onPress={() => {
          handlePress()
          bridge.resolve(undefined)
        }}
      />
    ))
  })
  for (let taps = 0; taps < 2; taps++) await act(async () => fireEvent.press(screen.getByRole('button')))
  expect(handlePress).toHaveBeenCalledTimes(1)
})

test('a screen reader reaches only the foremost modal and what lies over it', async () => {
  const Host = makeOverlayHost()
  render(
    <Host>
      <Text>scene</Text>
    </Host>,
  )
  const bridges: OverlayBridge[] = []
  const show = (Frame: typeof OverlayToast | typeof OverlayModal, name: string) =>
    act(async () => {
      void Host.show((bridge) => {
        bridges.push(bridge)
        return (
          <Frame autoHideMs={0} bridge={bridge} onCancel={() => {}}>
            <Text>{name}</Text>
          </Frame>
        )
      })
    })
  const reached = () => screen.queryAllByText(/./).map(({ props }) => props.children)

  await show(OverlayToast, 'news')
  expect(reached()).toEqual(['scene', 'news'])
  await show(OverlayModal, 'question')
  await show(OverlayModal, 'doubt')
  await show(OverlayToast, 'answer')
  expect(reached()).toEqual(['doubt', 'answer'])
  act(bridges[2].remove)
  expect(reached()).toEqual(['question', 'answer'])
  act(bridges[1].remove)
  expect(reached()).toEqual(['scene', 'news', 'answer'])
})

test('a modal asks its owner on every way to cancel', async () => {
  const Host = makeOverlayHost()
  render(<Host />)
  const handleCancel = jest.fn()
  const watch = jest.spyOn(backButton, 'watch')
  await act(async () => {
    void Host.show((bridge) => <OverlayModal bridge={bridge} onCancel={handleCancel} />)
  })
  fireEvent.press(screen.getByTestId('underlay', { includeHiddenElements: true }))
  Host.clear()
  expect(watch.mock.calls[0][0](false)).toBe(true)
  expect(handleCancel).toHaveBeenCalledTimes(3)
})

test('a modal takes no part of the double press that opened it', async () => {
  const Host = makeOverlayHost()
  render(<Host />)
  await act(async () => {
    void Host.show((bridge) => <OverlayModal bridge={bridge} onCancel={() => {}} />)
  })
  expect(screen.getByTestId('shield')).toBeTruthy()
  await pass(300)
  expect(screen.queryByTestId('shield')).toBeNull()
})

test('a modal that was answered hears of no cancel while it slides away', async () => {
  const Host = makeOverlayHost()
  render(<Host />)
  const handleCancel = jest.fn()
  const watch = jest.spyOn(backButton, 'watch')
  let bridge!: OverlayBridge
  await act(async () => {
    void Host.show((given) => <OverlayModal bridge={(bridge = { ...given, remove() {} })} onCancel={handleCancel} />)
  })
  await act(async () => bridge.resolve(undefined))
  Host.clear()
  watch.mock.lastCall?.[0](false)
  expect(handleCancel).not.toHaveBeenCalled()
})

test('a guest that is over before a host draws it leaves all the same', async () => {
  const Host = makeOverlayHost()
  await Host.show((bridge) => {
    bridge.resolve(undefined)
    return <OverlayToast bridge={bridge} message="late" />
  })
  render(<Host />)
  await waitFor(() => expect(screen.queryAllByText('late').length).toBe(0))
})
