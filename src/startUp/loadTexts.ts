import { selectLocale as selectLoginLocale } from '../../login-ui/lib/locales/strings'
import { deviceLocale } from '../../platform/deviceLocale'
import { selectLocale } from '../locales/strings'

/** Puts the device's language over the English texts. Where its table can't be had, English stays. */
export async function loadTexts(): Promise<void> {
  const tag = deviceLocale.languageTags[0] ?? 'en_US'
  await Promise.allSettled([selectLocale(tag), selectLoginLocale(tag)])
}
