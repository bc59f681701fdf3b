import { BlurView } from 'expo-blur'
import { createContext, useContext } from 'react'
import type { RefObject } from 'react'
import { StyleSheet } from 'react-native'
import type { View } from 'react-native'

/** What lies below the guests: Android blurs a view that it is told of. */
export const BlurTarget = createContext<RefObject<View | null> | undefined>(undefined)

/** Blurs all that lies below a modal: its `underlay`. */
export function BlurUnderlay({ type }: { type: 'light' | 'dark' }) {
  return <BlurView blurMethod="dimezisBlurViewSdk31Plus" blurTarget={useContext(BlurTarget)} style={StyleSheet.absoluteFill} tint={type} />
}
