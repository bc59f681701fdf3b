import { inAppBrowser } from '../../platform/inAppBrowser'
import { links } from '../../platform/links'

/** Shows a page, inside the app where the system offers that. */
export async function openLink(url: string): Promise<void> {
  if (inAppBrowser != null) {
    try {
      return await inAppBrowser.show(url)
    } catch (error) {
      console.log(error)
    }
  }
  if (!(await links.canOpen(url))) throw new Error(`Don't know how to open URI: ${url}`)
  links.open(url).catch((error: unknown) => console.log(error))
}
