import type { View } from 'react-native'

export interface ModalFocus {
  /** What has the focus now. */
  current(): unknown
  /** Leads the focus into a modal and keeps it there. Returns a function that hands it back to what had it before. */
  hold(modal: View, before: unknown): () => void
  /** Keeps the focus out of what waits beside the screen. Returns a function that ends this, and gives the focus back to the button that had it. */
  keepOut(view: View): () => void
}
