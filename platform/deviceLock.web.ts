import type { WithDeviceLock } from './deviceLock.types'

export const withDeviceLock: WithDeviceLock = async (name, job) => await navigator.locks.request(`zelk/${name}`, job)
