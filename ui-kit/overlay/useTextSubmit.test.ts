import { act, renderHook } from '@testing-library/react-native'

import { useTextSubmit } from './useTextSubmit'

test('the text as it stands is checked, and once accepted never again while its modal leaves', async () => {
  const onSubmit = jest.fn(async () => true)
  const onAccept = jest.fn()
  const { result } = renderHook(() => useTextSubmit({ initialText: 'ca', onSubmit, onAccept, onError: jest.fn() }))
  await act(async () => {
    // the last letter and the return key, before the field is drawn anew
    const { handleChange, handleSubmit } = result.current
    handleChange('cat')
    await handleSubmit()
  })
  await act(() => result.current.handleSubmit())
  expect(onSubmit.mock.calls).toEqual([['cat']])
  expect(onAccept.mock.calls).toEqual([['cat']])
})
