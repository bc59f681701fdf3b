import { guiStringsEn } from './strings/en'
import type { Languages } from '../../ui-kit/selectTexts'
import { selectTexts } from '../../ui-kit/selectTexts'

type Texts = { [key in keyof typeof guiStringsEn]: string }

/** One wallet's name is the same in every language. */
export type Translation = Omit<Texts, 'string_first_binance_smart_chain_wallet_name'>

export const languages: Languages<Texts> = {
  en: async () => ({}), // the texts are English already
  de: async () => (await import('./strings/de')).guiStringsDe,
  es: async () => (await import('./strings/es')).guiStringsEs,
  fr: async () => (await import('./strings/fr')).guiStringsFr,
  it: async () => (await import('./strings/it')).guiStringsIt,
  ja: async () => (await import('./strings/ja')).guiStringsJa,
  ko: async () => (await import('./strings/ko')).guiStringsKo,
  pt: async () => (await import('./strings/pt')).guiStringsPt,
  ru: async () => (await import('./strings/ru')).guiStringsRu,
  vi: async () => (await import('./strings/vi')).guiStringsVi,
  zh: async () => (await import('./strings/zh')).guiStringsZh,
}

/** The app's texts. Final before the root component loads, so a module may copy them while it loads. */
export const strings: Texts = { ...guiStringsEn }

export const selectLocale = (tag?: string) => selectTexts(strings, languages, tag)
