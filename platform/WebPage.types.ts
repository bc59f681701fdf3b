import type { StyleProp, ViewStyle } from 'react-native'

export interface WebPageProps {
  uri: string
  title: string
  style?: StyleProp<ViewStyle>
}
