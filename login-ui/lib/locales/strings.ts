import { loginUiStringsEn } from './strings/en'
import type { Languages } from '../../../ui-kit/selectTexts'
import { selectTexts } from '../../../ui-kit/selectTexts'

type Texts = { [key in keyof typeof loginUiStringsEn]: string }

/** What a language lacks shows in English. */
export type Translation = Partial<Texts>

export const languages: Languages<Texts> = {
  en: async () => ({}), // the texts are English already
  de: async () => (await import('./strings/de')).loginUiStringsDe,
  es: async () => (await import('./strings/es')).loginUiStringsEs,
  fr: async () => (await import('./strings/fr')).loginUiStringsFr,
  it: async () => (await import('./strings/it')).loginUiStringsIt,
  ja: async () => (await import('./strings/ja')).loginUiStringsJa,
  ko: async () => (await import('./strings/ko')).loginUiStringsKo,
  pt: async () => (await import('./strings/pt')).loginUiStringsPt,
  ru: async () => (await import('./strings/ru')).loginUiStringsRu,
  vi: async () => (await import('./strings/vi')).loginUiStringsVi,
  zh: async () => (await import('./strings/zh')).loginUiStringsZh,
}

/** The login UI's texts. Final before the app's root component loads, so a module may copy them while it loads. */
export const strings: Texts = { ...loginUiStringsEn }

/** What the texts speak, such as "de". */
export let language = 'en'

/** False when there is no table for the tag. */
export async function selectLocale(tag = 'en'): Promise<boolean> {
  if (tag === 'en') return true
  const isSelected = await selectTexts(strings, languages, tag)
  if (isSelected) language = tag.slice(0, 2)
  return isSelected
}
