import type { LoginServer } from './LoginServer'
import { NetworkError } from '../../core-shim/types/errors'

/** The same server at the end of a line that tests may cut or slow down. */
export function throughLine(server: LoginServer, line: { cut: boolean; wait: () => Promise<void> }): LoginServer {
  const reach =
    (method: (...parameters: never[]) => Promise<unknown>) =>
    async (...parameters: never[]) => {
      await line.wait()
      if (line.cut) throw new NetworkError('Could not reach the login server.')
      return await method(...parameters)
    }
  return Object.fromEntries(Object.entries(server).map(([name, method]) => [name, reach(method)])) as unknown as LoginServer
}
