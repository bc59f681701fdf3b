import type { ReactNode } from 'react'

interface LoadFailure {
  /** Without a network. */
  offline: string
  /** Where only a restart helps: a new release has replaced the files that this one knows. */
  gone: string
  Scene: () => ReactNode
}

/** What the user sees in place of a part of the app that doesn't come. The app leaves it here for both interfaces. */
export const loadFailure: LoadFailure = { offline: '', gone: '', Scene: () => null }
