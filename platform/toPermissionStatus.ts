interface Answer {
  canAskAgain: boolean
  granted: boolean
}

export function toPermissionStatus({ canAskAgain, granted }: Answer): 'granted' | 'denied' | 'blocked' {
  if (granted) return 'granted'
  return canAskAgain ? 'denied' : 'blocked'
}
