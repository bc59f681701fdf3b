import { useEffect } from 'react'

import { getRegisteredName } from '../../actions/fio/registerName'
import type { Registration } from '../../actions/fio/registerName'
import { FIO_ADDRESS_REGISTER_SUCCESS } from '../../navigation/sceneKeys'
import type { Navigation } from '../../navigation/withNavigation'
import { useEnd } from '../../state/runningActions'

/** Closes a step to a name once that is bought, whichever step the user stands on by then. */
export function useRegistration(fioName: string, navigation: Pick<Navigation, 'close' | 'leave' | 'push'>): void {
  // once it is paid, a new release may have replaced the files: the end would look like a failure
  useEffect(() => void import('./FioAddressRegisteredScene').catch(() => {}), [])
  useEnd(getRegisteredName(fioName), ({ expiration, isPending }: Registration) => {
    if (isPending) return navigation.leave()
    navigation.push(FIO_ADDRESS_REGISTER_SUCCESS, { fioName, expiration })
    navigation.close()
  })
}
