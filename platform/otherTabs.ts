import type { OtherTabs } from './otherTabs.types'

// A phone runs one copy of the app.
export const otherTabs: OtherTabs = { watch: () => () => {}, tell() {} }
