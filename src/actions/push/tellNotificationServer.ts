import { notif1 } from './notif1'

/** Never fails, since nobody waits for it. Without a server nothing happens. */
export async function tellNotificationServer(job: () => Promise<unknown>, failure: string): Promise<void> {
  if (notif1.uri === '') return
  try {
    await job()
  } catch (error) {
    console.log(failure, String(error))
  }
}
