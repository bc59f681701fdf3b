/** One loader for each language: only the chosen table is ever fetched. */
export type Languages<Texts> = Record<string, () => Promise<Partial<Texts>>>

/** Overlays the texts with the table for a locale tag such as "pt-BR". False when there is none. */
export async function selectTexts<Texts extends Record<string, string>>(texts: Texts, languages: Languages<Texts>, tag = 'en'): Promise<boolean> {
  if (tag === 'en') return false
  const key = tag.replace('-', '').replace('-', '').replace('_', '')
  const keys = [key.slice(0, 2), key].filter((name, at, all) => Object.hasOwn(languages, name) && all.indexOf(name) === at)
  for (const name of keys) {
    const table = await languages[name]()
    const filled = Object.entries(table).filter(([, text]) => text !== '')
    Object.assign(texts, Object.fromEntries(filled))
  }
  return keys.length > 0
}
