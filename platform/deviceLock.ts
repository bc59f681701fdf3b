import type { WithDeviceLock } from './deviceLock.types'

const queues = new Map<string, Promise<unknown>>()

// A phone runs one copy of the app, so a queue in memory is enough.
export const withDeviceLock: WithDeviceLock = (name, job) => {
  const turn = (queues.get(name) ?? Promise.resolve()).then(job, job)
  queues.set(name, turn)
  const tidy = () => {
    if (queues.get(name) === turn) queues.delete(name)
  }
  turn.then(tidy, tidy)
  return turn
}
