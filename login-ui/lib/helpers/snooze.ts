export const snooze = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))
