import { View } from 'react-native'

import type { WebPageProps } from './WebPage.types'

/** A page that comes from where the app does may not reach what the app stores. */
const isForeign = (uri: string) => new URL(uri, location.href).origin !== location.origin

export const WebPage = ({ uri, title, style }: WebPageProps) => (
  <View style={style}>
    <iframe
      sandbox={`allow-forms allow-popups allow-scripts${isForeign(uri) ? ' allow-same-origin' : ''}`}
      src={uri}
      style={{ backgroundColor: 'white', border: 0, flex: 1 }}
      title={title}
    />
  </View>
)
