import { useEffect, useState } from 'react'
import type { ComponentType } from 'react'

import { loadTexts } from './startUp/loadTexts'

// Modules copy texts while they load, so the app itself waits for them.
const loading = loadTexts().then((): ComponentType => {
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- import() would make it a second download
  return require('./App').App
})

export function Root() {
  const [App, setApp] = useState<ComponentType>()
  useEffect(() => {
    void loading.then((loaded) => setApp(() => loaded))
  }, [])
  return App == null ? null : <App />
}
