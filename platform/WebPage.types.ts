import type { Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

/** What the page in the view is asked for. */
export interface WebPageHandle {
  /** Goes back in the page's own history. False: the first page shows. */
  goBack(): boolean
  /** Hands a bridge message to the page, unless another site shows by now. */
  post(message: string, isFirst: boolean, origin: string): void
}

export interface WebPageProps {
  uri: string
  title: string
  style?: StyleProp<ViewStyle>
  ref?: Ref<WebPageHandle>
  /** A partner's page: it may use camera and location, and talk to the app. */
  partner?: {
    /** Runs in each page. A browser lets nobody do that: there the page has to bring the script along. */
    script: string
    originWhitelist: string[]
    userAgent: string
    /** With the origin of the page or frame that sends the message. */
    onMessage: (message: string, origin: string) => void
  }
}
