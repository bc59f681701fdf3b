import type { ComponentType } from 'react'
import { createElement } from 'react'

/** Texts keep the sizes that the themes give, whatever the system's font size. Works for what is drawn afterwards. */
export function disableFontScaling(): void {
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would change a copy of the module
  const reactNative: { [name: string]: ComponentType<any> } = require('react-native')
  for (const name of ['Text', 'TextInput']) {
    const Original = reactNative[name]
    const Fixed = (props: object) => createElement(Original, { allowFontScaling: false, ...props })
    Object.defineProperty(reactNative, name, { configurable: true, enumerable: true, value: Object.assign(Fixed, Original) })
  }
}
