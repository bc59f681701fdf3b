import { registerRootComponent } from 'expo'
import { useEffect, useState } from 'react'
import type { ComponentType } from 'react'

import { loadTexts } from './startUp/loadTexts'

// Modules copy texts while they load, so the app itself waits for them.
const loading = loadTexts().then(async (): Promise<ComponentType> => {
  if (process.env.EXPO_PUBLIC_TEST === '1' && globalThis.location?.pathname === '/components')
    return (await import('./components/showcase/ComponentsPage')).ComponentsPage
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- import() would make it a second download
  return require('./App').App
})

function Root() {
  const [App, setApp] = useState<ComponentType>()
  useEffect(() => {
    void loading.then((loaded) => setApp(() => loaded))
  }, [])
  return App == null ? null : <App />
}

registerRootComponent(Root)
