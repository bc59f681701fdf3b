/** A task that takes long enough to see its spinner. */
export const wait = (ms = 500) => new Promise<void>((resolve) => setTimeout(resolve, ms))
