import type { LoginServer } from './LoginServer'
import { NetworkError } from '../../core-shim/types/errors'

/** The same server at the end of a line that tests may cut or slow down. */
export function throughLine(server: LoginServer, line: { cut: boolean; delay: number }): LoginServer {
  const reach =
    (method: (...parameters: never[]) => Promise<unknown>) =>
    async (...parameters: never[]) => {
      if (line.delay > 0) await new Promise((resolve) => setTimeout(resolve, line.delay))
      if (line.cut) throw new NetworkError('Could not reach the login server.')
      return await method(...parameters)
    }
  return Object.fromEntries(Object.entries(server).map(([name, method]) => [name, reach(method)])) as unknown as LoginServer
}
