import * as z from 'zod/mini'

import { asBase64 } from './bytes'
import { parseReply } from './parseReply'
import { asMessagesPayload } from './payloads'
import { loginServer, makeHeaders, withTimeLimit } from './request'
import { textStore } from '../../platform/textStore'
import { NetworkError } from '../types/errors'
import type { ZelkLoginMessages } from '../types/loginRequests'

/** What waits for the users who logged in on this device: approvals, resets, damaged recovery data. */
export async function fetchLoginMessages(apiKey: string): Promise<{ [username: string]: ZelkLoginMessages }> {
  if (loginServer.uri === '') throw new NetworkError('This build names no auth server')
  const usernames = await readSavedLogins()
  const uri = `${loginServer.uri}/api/v2/messages`
  const request = fetch(uri, { method: 'POST', headers: makeHeaders(apiKey), body: JSON.stringify({ loginIds: [...usernames.keys()] }) })
  const response = await withTimeLimit(request, new NetworkError('Could not reach the auth server: timeout'))
  if (!response.ok) throw new Error(`${uri} return status code ${response.status}`)

  const messages = z.decode(asMessagesPayload, parseReply(await response.json()) as never)
  const known = messages.flatMap((message) => {
    const loginId = z.encode(asBase64, message.loginId)
    const username = usernames.get(loginId)
    return username == null ? [] : [[username, { ...message, loginId }]]
  })
  return Object.fromEntries(known)
}

/** From login id to username. Damaged files are left out. */
async function readSavedLogins(): Promise<Map<string, string>> {
  const names = await textStore.list('logins/')
  const texts = await Promise.all(names.map((name) => textStore.read(name).catch(() => null)))
  const usernames = new Map<string, string>()
  for (const text of texts) {
    try {
      const { loginId, username } = JSON.parse(text ?? '{}')
      if (loginId != null && username != null) usernames.set(loginId, username)
    } catch {}
  }
  return usernames
}
