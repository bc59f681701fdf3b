import { useSyncExternalStore } from 'react'
import type { ComponentType, ReactNode } from 'react'
import { StyleSheet } from 'react-native'

import { makeEvent } from './events'

/** The current theme of one interface, with all that its components need to follow it. */
export function makeThemeContext<Theme extends object>(initialTheme: Theme) {
  let currentTheme = initialTheme
  const [watchTheme, emitTheme] = makeEvent<Theme>()

  const getTheme = () => currentTheme

  function changeTheme(theme: Theme): void {
    if (theme === currentTheme) return
    currentTheme = theme
    emitTheme(theme)
  }

  const useTheme = (): Theme => useSyncExternalStore(watchTheme, getTheme, getTheme)

  function withTheme<Props extends { theme: Theme }>(Component: ComponentType<Props>): ComponentType<Omit<Props, 'theme'>> {
    function Themed(props: Omit<Props, 'theme'>) {
      const allProps = { ...props, theme: useTheme() } as Props
      return <Component {...allProps} />
    }
    Themed.displayName = `withTheme(${Component.displayName ?? Component.name})`
    return Themed
  }

  /** Styles that are made once for each theme. */
  function cacheStyles<Styles extends StyleSheet.NamedStyles<Styles>>(factory: (theme: Theme) => Styles & StyleSheet.NamedStyles<any>) {
    const cache = new WeakMap<Theme, Styles>()
    return (theme: Theme): Styles => {
      let styles = cache.get(theme)
      if (styles == null) cache.set(theme, (styles = StyleSheet.create<Styles>(factory(theme))))
      return styles
    }
  }

  // the theme lives outside the tree, so that guests of an overlay host and code without a component share it
  const ThemeProvider = (props: { children?: ReactNode }): ReactNode => props.children

  return { ThemeProvider, useTheme, withTheme, cacheStyles, changeTheme, getTheme, watchTheme }
}
