/** One loader for each language: only the chosen table is ever fetched. */
export type Languages<Texts> = Record<string, () => Promise<Partial<Texts>>>

/** Overlays the texts with the table for a locale tag such as "pt-BR". False when there is none. */
export async function selectTexts<Texts extends Record<string, string>>(texts: Texts, languages: Languages<Texts>, tag = 'en'): Promise<boolean> {
  if (tag === 'en') return false
  // not the beginning of a longer code: "kok" is Konkani, not Korean
  const language = /^[a-z]{2}(?![a-z])/.exec(tag)?.[0] ?? ''
  if (!Object.hasOwn(languages, language)) return false
  const table = await languages[language]()
  Object.assign(texts, Object.fromEntries(Object.entries(table).filter(([, text]) => text !== '')))
  return true
}
