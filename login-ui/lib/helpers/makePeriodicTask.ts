export interface PeriodicTask {
  readonly started: boolean
  /** Runs the task at once, unless a run is under way. */
  start(): void
  /** A run under way still ends by itself. */
  stop(): void
}

/** Runs a task again and again, with a pause after each end, so that runs never overlap. */
export function makePeriodicTask(task: () => unknown, delayMs: number, { onError }: { onError?: (error: unknown) => void } = {}): PeriodicTask {
  let started = false
  let running = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function run(): Promise<void> {
    timer = undefined
    running = true
    try {
      await task()
    } catch (error) {
      try {
        onError?.(error)
      } catch {}
    }
    running = false
    if (started) timer = setTimeout(run, delayMs)
  }
  return {
    get started() {
      return started
    },
    start() {
      started = true
      if (!running && timer == null) void run()
    },
    stop() {
      started = false
      clearTimeout(timer)
      timer = undefined
    },
  }
}
