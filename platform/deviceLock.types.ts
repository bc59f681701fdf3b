/** Runs the job while nothing else on this device, other browser tabs included, holds the lock of that name. */
export type WithDeviceLock = <T>(name: string, job: () => Promise<T>) => Promise<T>
