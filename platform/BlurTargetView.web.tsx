/** Browsers blur whatever lies below. */
export { View as BlurTargetView } from 'react-native'
