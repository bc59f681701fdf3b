import type { Locale } from 'date-fns/locale'

import { language } from './strings'

const locales: { [language: string]: (() => Promise<Locale>) | undefined } = {
  de: async () => (await import('date-fns/locale/de')).de,
  es: async () => (await import('date-fns/locale/es')).es,
  fr: async () => (await import('date-fns/locale/fr')).fr,
  it: async () => (await import('date-fns/locale/it')).it,
  ja: async () => (await import('date-fns/locale/ja')).ja,
  ko: async () => (await import('date-fns/locale/ko')).ko,
  pt: async () => (await import('date-fns/locale/pt')).pt,
  ru: async () => (await import('date-fns/locale/ru')).ru,
  vi: async () => (await import('date-fns/locale/vi')).vi,
  zh: async () => (await import('date-fns/locale/zh-CN')).zhCN,
}

/** Days and years in the language of the texts. Nothing for English, which needs no words of its own. */
export const loadDateLocale = async (): Promise<Locale | undefined> => await locales[language]?.()
