import { File, Paths } from 'expo-file-system'

import { textStore } from './textStore'

test('texts with any name are kept, listed and removed', async () => {
  const name = 'ledger/a*b/Ü 1.txt'
  await textStore.write(name, 'old')
  await textStore.write(name, 'new ü')
  expect([await textStore.read(name), await textStore.list('ledger/'), await textStore.list('other')]).toEqual(['new ü', [name], []])
  await textStore.remove(name)
  expect([await textStore.readMany([name]), await textStore.list('')]).toEqual([[null], []])
})

test('a damaged text is read, even where the system refuses to', async () => {
  await textStore.write('wallets', 'abc')
  new File(Paths.document, 'store', 'wallets.txt').write(Uint8Array.of(97, 255, 99))
  Object.assign(File.prototype, { text: () => Promise.reject(new Error('unknown encoding')) })
  expect(await textStore.read('wallets')).toBe('a\ufffdc')
})
