import { OverlayHost } from '../themed/OverlayHost'

export async function showHelpModal(): Promise<void> {
  const { HelpModal } = await import('./HelpModal')
  await OverlayHost.show((bridge) => <HelpModal bridge={bridge} />)
}
