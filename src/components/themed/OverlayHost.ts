import { makeOverlayHost } from '../../../ui-kit/overlay/makeOverlayHost'

/** Draws the app's modals, dropdowns and toasts above its scenes. */
export const OverlayHost = makeOverlayHost()
