const queues = new WeakMap<object, Promise<unknown>>()

/** Runs a job once all earlier ones of the same owner are through. */
export function inTurn<Result>(owner: object, job: () => Promise<Result>): Promise<Result> {
  const result = (queues.get(owner) ?? Promise.resolve()).then(job)
  queues.set(
    owner,
    result.catch(() => {}),
  )
  return result
}
