import { createContext, useContext } from 'react'
import type { ReactNode } from 'react'

import { ThemeProvider } from '../theme/themeContext'
import { OverlayHost } from './themed/OverlayHost'

const Provided = createContext(false)

/** The host mounts it around its whole scene tree, so that the login UI's modals lie above every scene. */
export const LoginUiProvider = ({ children }: { children?: ReactNode }) => (
  <Provided value>
    <ThemeProvider>
      <OverlayHost>{children}</OverlayHost>
    </ThemeProvider>
  </Provided>
)

/** Lets a screen work also where the host has mounted none. */
export const MaybeProvideLoginUi = ({ children }: { children?: ReactNode }) => (useContext(Provided) ? children : <LoginUiProvider>{children}</LoginUiProvider>)
