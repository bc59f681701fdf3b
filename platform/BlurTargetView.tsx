/** On Android, only what lies in such a view can be blurred. */
export { BlurTargetView } from 'expo-blur'
