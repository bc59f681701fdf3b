import { makeOverlayHost } from '../../../../ui-kit/overlay/makeOverlayHost'

/** Draws the login UI's modals, dropdowns and toasts; the app has a host of its own. */
export const OverlayHost = makeOverlayHost()
