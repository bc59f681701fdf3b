/** What the first modal blurs. */
export { View as BlurTargetView } from 'react-native'
