import { en } from './strings/en'
import type { Languages } from '../../ui-kit/selectTexts'
import { selectTexts } from '../../ui-kit/selectTexts'

type Texts = { [key in keyof typeof en]: string }

const languages: Languages<Texts> = {
  en: async () => ({}), // the texts are English already
}

/** The app's texts. Final before the root component loads, so a module may copy them while it loads. */
export const strings: Texts = { ...en }

export const selectLocale = (tag?: string) => selectTexts(strings, languages, tag)
