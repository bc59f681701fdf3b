import { createContext } from 'react'
import type { RefObject } from 'react'
import type { View } from 'react-native'

/** What lies below a host's guests. */
export const BlurTarget = createContext<RefObject<View | null> | undefined>(undefined)
