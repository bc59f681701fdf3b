import { OverlayHost } from '../themed/OverlayHost'
import { showError } from '../themed/showError'

export async function showHelpModal(): Promise<void> {
  try {
    const { HelpModal } = await import('./HelpModal')
    await OverlayHost.show((bridge) => <HelpModal bridge={bridge} />)
  } catch (error) {
    showError(error)
  }
}
