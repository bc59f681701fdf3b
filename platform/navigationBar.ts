import { requireOptionalNativeModule } from 'expo'

// of expo-navigation-bar; iPhones and browsers have no such bar
const bar = requireOptionalNativeModule<{ setStyle(style: 'light' | 'dark'): Promise<void> }>('ExpoNavigationBar')

/** The colour of Android's own buttons below the app. Behind them the system draws the opposite. */
export const setNavigationButtons = async (style: 'light' | 'dark') => await bar?.setStyle(style)
