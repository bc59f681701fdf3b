import * as z from 'zod/mini'

import { parseReply } from './parseReply'
import { asLoginRequestBody } from './records'
import { loginServer, makeHeaders, withTimeLimit } from './request'
import type { Log } from '../logs'
import { NetworkError } from '../types/errors'

interface CoreInput {
  props: {
    state: { login: { apiKey: string; serverUri: string } }
    io: { fetch: typeof fetch }
    log: Log
  }
}

/** Asks the login server. Only an answer without JSON, or none, counts as a failed request: the HTTP status decides nothing. */
export async function loginFetch({ props }: CoreInput, method: string, path: string, body?: z.output<typeof asLoginRequestBody>): Promise<unknown> {
  const { io, log, state } = props
  const uri = `${state.login.serverUri}${path}`
  const options = {
    method,
    headers: makeHeaders(state.login.apiKey || loginServer.apiKey),
    body: method === 'GET' || body == null ? undefined : JSON.stringify(z.encode(asLoginRequestBody, body)),
  }

  const start = Date.now()
  const response = await withTimeLimit(io.fetch(uri, options), new Error('timeout')).catch((error) => {
    log.error(`${method} ${uri} failed in ${Date.now() - start}ms, ${String(error)}`)
    throw new NetworkError(`Could not reach the auth server: ${path}`)
  })
  log(`${method} ${uri} returned ${response.status} in ${Date.now() - start}ms`)
  const reply = await response.json().catch(() => {
    throw new Error(`Invalid reply JSON, HTTP status ${response.status}`)
  })
  return parseReply(reply)
}
