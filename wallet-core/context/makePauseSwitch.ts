/** Pauses at once or after a delay. A later call takes the place of one that still waits. */
export function makePauseSwitch(set: (paused: boolean) => void) {
  let waiting: { timer: ReturnType<typeof setTimeout>; done: () => void } | undefined

  return async (paused: boolean, { secondsDelay = 0 }: { secondsDelay?: number } = {}) => {
    clearTimeout(waiting?.timer)
    waiting?.done()
    waiting = undefined
    if (secondsDelay <= 0) return set(paused)
    await new Promise<void>((done) => {
      const finish = () => {
        waiting = undefined
        set(paused)
        done()
      }
      waiting = { timer: setTimeout(finish, secondsDelay * 1000), done }
    })
  }
}
