import { Directory, File, Paths } from 'expo-file-system'

import { textStore } from './textStore'

const root = new Directory(Paths.document, 'store')

test('texts from before there were folders are found', async () => {
  root.create()
  new File(root, 'logins%2Falice.txt').write('old')
  expect([await textStore.read('logins/alice'), await textStore.list('logins/')]).toEqual(['old', ['logins/alice']])
  await textStore.remove('logins/alice')
})

test('texts with any name are kept, listed and removed', async () => {
  const name = 'ledger/a*b/Ü 1.txt'
  await textStore.write(name, 'old')
  await textStore.write(name, 'new ü')
  await textStore.write('clock', '1')
  expect([await textStore.read(name), await textStore.list('ledger/'), await textStore.list('other')]).toEqual(['new ü', [name], []])
  expect((await textStore.list('')).sort()).toEqual(['clock', name])
  await Promise.all([name, 'clock'].map(textStore.remove))
  expect([await textStore.readMany([name]), await textStore.list('')]).toEqual([[null], []])
})

test('wherever a write fails or the app ends, the old text or the new one is there, and a write that is called failed isn’t made', async () => {
  const name = 'ledger/coins'
  const { moveSync, write } = File.prototype
  // As phones do it: the old file goes first. The app ends after each step in turn.
  const writeUntil = async (end: number, text: string) => {
    let step = 0
    const next = () => {
      if (step++ === end) throw new Error('failed')
    }
    File.prototype.write = function (this: File, ...parts: Parameters<File['write']>) {
      write.call(this, '')
      next()
      write.apply(this, parts)
    } as File['write']
    File.prototype.moveSync = function (this: File, place, options) {
      next()
      if (place.exists) place.delete()
      next()
      moveSync.call(this, place, options)
      next()
    }
    const isMade = await textStore.write(name, text).then(
      () => true,
      () => false,
    )
    Object.assign(File.prototype, { moveSync, write })
    expect((await textStore.read(name)) === text).toBe(isMade)
  }

  await textStore.write(name, '0')
  let last = 0
  for (let end = 0; end < 12; end++) {
    for (const again of [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]) {
      const before = last
      await writeUntil(end, `${before + 1}`)
      await writeUntil(again, `${before + 2}`)
      last = Number(await textStore.read(name))
      expect(last).toBeGreaterThanOrEqual(before)
      expect([String(last), await textStore.list('ledger/')]).toEqual([expect.stringMatching(/^\d+$/), [name]])
    }
  }
  await textStore.remove(name)
  expect(await textStore.read(name)).toBeNull()
})

test('a damaged text is read, even where the system refuses to', async () => {
  await textStore.write('wallets', 'abc')
  new File(root, 'wallets.txt').write(Uint8Array.of(97, 255, 99))
  Object.assign(File.prototype, { text: () => Promise.reject(new Error('unknown encoding')) })
  expect(await textStore.read('wallets')).toBe('a\ufffdc')
})
