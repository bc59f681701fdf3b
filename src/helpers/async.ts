export const snooze = (milliseconds: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Gives up on a promise; whatever it still does is ignored. */
export function runWithTimeout<T>(promise: Promise<T>, milliseconds: number, error = new Error(`Timeout of ${milliseconds}ms exceeded`)): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(error), milliseconds)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** For questions whose answers may overtake each other: each takes its turn, and asks it after every wait whether it is still the newest. */
export function makeTurns(): () => () => boolean {
  let newest = 0
  return () => {
    const turn = ++newest
    return () => turn === newest
  }
}

/** Tries one way after the other, the next as soon as one fails or takes too long. The first success counts. */
export async function asyncWaterfall<T>(starters: Array<() => Promise<T>>, step = 5000): Promise<T | undefined> {
  const late = Symbol('late')
  const running = new Set<Promise<T>>()
  for (const [index, start] of starters.entries()) {
    const attempt: Promise<T> = start().catch((error) => {
      running.delete(attempt)
      throw error
    })
    running.add(attempt)
    const isLast = index === starters.length - 1
    try {
      const winner = await Promise.race<T | typeof late>(isLast ? running : [...running, snooze(step).then(() => late)])
      if (winner !== late) return winner as T
    } catch (error) {
      if (isLast) throw error
    }
  }
}

/** Calls once for a burst: at its end, or at its start with `immediate`. */
export function debounce<This, Args extends unknown[]>(callback: (this: This, ...args: Args) => unknown, wait: number, immediate = false) {
  let timer: ReturnType<typeof setTimeout> | undefined
  return function (this: This, ...args: Args): void {
    const callNow = immediate && timer == null
    clearTimeout(timer)
    timer = setTimeout(() => {
      timer = undefined
      if (!immediate) callback.apply(this, args)
    }, wait)
    if (callNow) callback.apply(this, args)
  }
}
