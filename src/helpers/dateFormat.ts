/*
 * Writes dates and times in the language of the device through date-fns, with a fixed English
 * pattern to fall back on. The locale is read at each call, so a change made by setIntlLocale
 * shows in the next text.
 */
import { format } from 'date-fns/format'
import type { Locale } from 'date-fns/locale'
import { de } from 'date-fns/locale/de'
import { enGB } from 'date-fns/locale/en-GB'
import { enUS } from 'date-fns/locale/en-US'
import { es } from 'date-fns/locale/es'
import { fr } from 'date-fns/locale/fr'
import { it } from 'date-fns/locale/it'
import { ja } from 'date-fns/locale/ja'
import { ko } from 'date-fns/locale/ko'
import { pt } from 'date-fns/locale/pt'
import { ru } from 'date-fns/locale/ru'
import { vi } from 'date-fns/locale/vi'
import { zhCN } from 'date-fns/locale/zh-CN'
import { zhTW } from 'date-fns/locale/zh-TW'

import { getIntlLocale } from './numberFormat'

// Import this module from scenes that load late alone: with its languages it is too heavy for the start.
export const locales: { [key: string]: Locale | undefined } = {
  de,
  'en-US': enUS,
  'en-GB': enGB,
  es,
  fr,
  it,
  ja,
  ko,
  pt,
  ru,
  vi,
  'zh-CN': zhCN,
  'zh-TW': zhTW,
}

function formatForDevice(date: Date, pattern: string, plainPattern: string): string {
  try {
    // "en_US" becomes "en-US" before the lookup. A tag without an entry, such as "de-DE", yields
    // undefined, and date-fns then writes US English.
    return format(date, pattern, { locale: locales[getIntlLocale().localeIdentifier.replace('_', '-')] })
  } catch {
    // An invalid date makes this second call throw as well, so that error reaches the caller.
    return format(date, plainPattern)
  }
}

/**
 * In US English "PP" gives "Apr 29, 2021" and "PPP" gives "April 29th, 2021"; the plain pattern is
 * the same for both.
 */
export const formatDate = (date: Date, monthShort = false): string => formatForDevice(date, monthShort ? 'PP' : 'PPP', 'MMM d, yyyy')
export const formatTime = (date: Date): string => formatForDevice(date, 'p', 'h:mm bb')
export const formatTimeDate = (date: Date, monthShort = false): string => `${formatTime(date)}, ${formatDate(date, monthShort)}`
