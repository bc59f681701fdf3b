import { servers } from '../../helpers/servers'

/** Asks the server for referrals, promotions and app events. Callers look at the status themselves. */
export const utilWaterfall = (path: string, options?: RequestInit): Promise<Response> => fetch(`${servers.utility}/${path}`, options)

/** Finds nothing in an answer that isn't JSON. */
export async function readAnswer(response: Response): Promise<unknown> {
  if (!response.ok) throw new Error(`Util server returned status code ${response.status}`)
  const text = await response.text()
  try {
    return JSON.parse(text)
  } catch {}
}
