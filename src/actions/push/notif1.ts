import { EnvConfig } from '../../helpers/EnvConfig'
import { servers } from '../../helpers/servers'

/** What the user reads of any failure of the server, an answer that makes no sense included. */
export const makeServerError = () => new Error('Error accessing notification server ')

type Method = 'GET' | 'POST' | 'PUT'

/** Talks to the server that sends push notifications. */
class NotificationClient {
  constructor(
    readonly uri: string,
    readonly version: number,
    readonly apiKey?: string,
  ) {}

  async request(path: string, method: Method, body?: unknown, headers?: Record<string, string>): Promise<any> {
    const options = {
      method,
      headers: { ...headers, 'Content-Type': 'application/json', ...(this.apiKey == null ? {} : { 'X-Api-Key': this.apiKey }) },
      body: body == null ? undefined : JSON.stringify(body),
    }
    const response = this.uri === '' ? undefined : await fetch(`${this.uri}/v${this.version}/${path}`, options)
    if (!response?.ok) throw makeServerError()
    return await response.json()
  }

  get = (path: string) => this.request(path, 'GET')
  post = (path: string, body?: unknown) => this.request(path, 'POST', body)
  put = (path: string, body?: unknown) => this.request(path, 'PUT', body)
}

export const notif1 = new NotificationClient(servers.notifications, 1, EnvConfig.CORVALT_API_KEY)

/** Never fails, since nobody waits for it. Without a server nothing happens. */
export async function tellNotificationServer(job: () => Promise<unknown>, failure: string): Promise<void> {
  if (notif1.uri === '') return
  try {
    await job()
  } catch (error) {
    console.log(failure, String(error))
  }
}
