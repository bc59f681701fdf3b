import { WebView } from 'react-native-webview'

import type { WebPageProps } from './WebPage.types'

/** A page of a web site inside the app. */
export const WebPage = ({ uri, title, style }: WebPageProps) => <WebView accessibilityLabel={title} source={{ uri }} style={style} />
