/*
 * Checks that overlapping calls of `showTextInput` open one modal.
 */
import { OverlayHost } from './OverlayHost'
import { showTextInput } from './showTextInput'

test('a question whose code comes late shows once, however often it was asked for', async () => {
  const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue('text')
  // The second call replaces `newest` while the first still loads, so the first yields nothing.
  expect(await Promise.all([showTextInput({ title: 'Token' }), showTextInput({ title: 'Token' })])).toEqual([undefined, 'text'])
  expect(show).toHaveBeenCalledTimes(1)
})
