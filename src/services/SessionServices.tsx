import { useEffect } from 'react'

import { late } from '../../ui-kit/late'
import { useSelector } from '../state/hooks'

const AccountServices = late(
  async () => (await import('./AccountServices')).AccountServices,
  () => null,
)

/** Their code isn't needed before somebody logs in. It loads while somebody types. */
export function SessionServices() {
  const isLoggedIn = useSelector((state) => state.core.account.id != null)
  useEffect(() => {
    const timer = setTimeout(AccountServices.preload, 1000)
    return () => clearTimeout(timer)
  }, [])
  return isLoggedIn && <AccountServices />
}
