/*
 * Answers `fetch` with a mocked 404 and checks that status and body come back as a result instead
 * of an exception.
 */
import { nativeIo } from './nativeIo'

test('plug-ins get the text of a refusal too', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('No such block', { status: 404, statusText: 'Not Found' }))
  const answer = await nativeIo['zelk-currency-accountbased']?.fetchText('https://node.example/block')
  expect(answer).toMatchObject({ ok: false, status: 404, statusText: 'Not Found', text: 'No such block' })
})
