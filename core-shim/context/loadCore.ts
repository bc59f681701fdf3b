/** Under way from the moment that anyone imports this file: the core is a bundle of its own. */
export const coreLoading = import('../../wallet-core/coreRoot')

// The bridge element reports a failure.
coreLoading.catch(() => {})
