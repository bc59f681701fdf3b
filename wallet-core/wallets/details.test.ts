import { openDetails } from './details'
import type { WalletSetup } from './WalletSetup'

test('what another tab saves while this one reads is not hidden by the older text', async () => {
  const textOf = (name: string) => JSON.stringify({ a1: { metadata: { BTC: { name } } } })
  let saved = textOf('old')
  let tell = (topic: string) => {}
  const io = { watchOthers: (callback: typeof tell) => void (tell = callback) }
  const files = {
    async readMany() {
      const text = saved
      await null
      return [text]
    },
  }
  const details = openDetails({ io, files, info: { id: 'w1' } } as unknown as WalletSetup)
  const loading = details.load(['a1'])
  saved = textOf('new')
  tell('details w1')
  await loading
  expect(details.get('a1').metadata?.BTC.name).toBe('new')
})
