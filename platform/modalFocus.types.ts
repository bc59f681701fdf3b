import type { View } from 'react-native'

export interface ModalFocus {
  /** What has the focus now. */
  current(): unknown
  /** Leads the focus into a modal and keeps it there. Returns a function that hands it back to what had it before. */
  hold(modal: View, before: unknown): () => void
}
