import { refreshAllFioAddresses } from './refreshAllFioAddresses'
import type { ThunkAction } from '../../state/thunk'
import type { FioAddress, FioDomain } from '../../state/types/fio'

/** Shows at once what has become of one of the user's names; without changes it is gone. The network's own list may take a while, and would offer the same again. */
export const updateFioName =
  (fioName: string, changes?: Partial<FioAddress & FioDomain>): ThunkAction<void> =>
  (dispatch, getState) => {
    const { fioAddresses, fioDomains } = getState().ui.scenes.fioAddress
    const change = <Name extends { name: string }>(record: Name) => {
      if (record.name !== fioName) return record
      return changes == null ? [] : { ...record, ...changes }
    }
    dispatch({ type: 'FIO/SET_FIO_DOMAINS', data: { fioDomains: fioDomains.flatMap(change) } })
    dispatch({ type: 'FIO/SET_FIO_ADDRESSES', data: { fioAddresses: fioAddresses.flatMap(change) } })
    void dispatch(refreshAllFioAddresses())
  }
