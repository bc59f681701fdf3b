import { loadMenu } from '../../../ui-kit/loadModule'
import { OverlayHost } from '../themed/OverlayHost'
import { showError } from '../themed/showError'

let isLoading = false

export async function showHelpModal(): Promise<void> {
  if (isLoading) return // a double press asks for it once
  isLoading = true
  try {
    const { HelpModal } = await loadMenu(() => import('./HelpModal')).finally(() => {
      isLoading = false
    })
    await OverlayHost.show((bridge) => <HelpModal bridge={bridge} />)
  } catch (error) {
    showError(error)
  }
}
