import { Actions } from '../../navigation/Actions'
import type { Navigation } from '../../navigation/withNavigation'

interface OpenPage {
  isFocused: () => boolean
  /** False: the page shows its first one. */
  goBack: () => boolean
}

const openPages = new Set<OpenPage>()

/** Takes part in what the back buttons do, until the returned function is called. */
export function addPartnerPage(page: OpenPage): () => void {
  openPages.add(page)
  return () => void openPages.delete(page)
}

/** Goes back on the partner's site, and from its first page to the scene below. */
export function handlePluginBack(): void {
  const page = [...openPages].find(({ isFocused }) => isFocused())
  if (page?.goBack() !== true) Actions.pop()
}

/** Resolves as soon as the scene is in front. */
export const waitForFront = ({ addListener, isFocused }: Pick<Navigation, 'addListener' | 'isFocused'>): Promise<void> =>
  new Promise((resolve) => {
    if (isFocused()) return resolve()
    const unwatch = addListener('focus', () => {
      unwatch()
      resolve()
    })
  })
