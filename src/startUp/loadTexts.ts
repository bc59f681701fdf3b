import { selectLocale as selectLoginLocale } from '../../login-ui/lib/locales/strings'
import { deviceLocale } from '../../platform/deviceLocale'
import { setPageLanguage } from '../../platform/pageLanguage'
import { selectLocale } from '../locales/strings'

/** Puts the device's language over the English texts. Where its table can't be had, English stays. */
export async function loadTexts(): Promise<void> {
  const tag = deviceLocale.languageTags[0] ?? 'en_US'
  const [app] = await Promise.allSettled([selectLocale(tag), selectLoginLocale(tag)])
  // without the region: one table serves them all, the Chinese one in simplified characters
  if (app.status === 'fulfilled' && app.value) setPageLanguage(tag.slice(0, 2))
}
