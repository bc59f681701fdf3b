import { selectTexts } from './selectTexts'

const english = { hello: 'Hello', only_english: 'Only', left_empty: 'Empty' }
const table = (hello: string) => async () => ({ hello, left_empty: '' })
const languages = { en: async () => english, de: table('Hallo'), ko: table('안녕'), pt: table('Olá'), zh: table('你好') }

test.each([
  ['de-DE', 'Hallo', true],
  ['de_DE', 'Hallo', true],
  ['pt-BR', 'Olá', true],
  ['zh-Hant-TW', '你好', true],
  ['ko', '안녕', true],
  ['kok-IN', 'Hello', false],
  ['en_US', 'Hello', true],
  ['en', 'Hello', false],
  [undefined, 'Hello', false],
  ['nl-NL', 'Hello', false],
  ['DE-DE', 'Hello', false],
])('%s says %s', async (tag, hello, found) => {
  const texts = { ...english }
  expect(await selectTexts(texts, languages, tag)).toBe(found)
  expect(texts).toEqual({ ...english, hello })
})
