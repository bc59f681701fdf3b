type OpenScene = (walletId: string, currencyCode: string) => void

/** The scenes that a wallet's row leads to. A swipe is offered when its scene has a line here. */
export const walletScenes: { transactions?: OpenScene; request?: OpenScene; send?: OpenScene } = {}
