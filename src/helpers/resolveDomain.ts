/*
 * Recognises domain names by their ending and asks the naming server which address stands behind
 * one. The answer's shape is checked first, then the owner, then the address, so that an
 * unregistered domain and a currency without an address raise different errors.
 */
import * as z from 'zod/mini'

import { runWithTimeout } from './async'
import { ENS_DOMAINS, UNSTOPPABLE_DOMAINS } from './constants'
import { ResolutionError } from './errors'
import { isBareAddress } from './isBareAddress'
import { servers } from './servers'

const patience = 20_000

const endsInOneOf = (suffixes: string[], text: string) => suffixes.some((suffix) => text.endsWith(suffix))

/** Without the naming service no text counts as a domain. */
export const isDomain = (text: string): boolean => servers.naming !== '' && endsInOneOf([...UNSTOPPABLE_DOMAINS, ...ENS_DOMAINS], text)

const asAnswer = z.object({
  addresses: z.nullish(z.record(z.string(), z.unknown())),
  meta: z.nullish(z.object({ owner: z.nullish(z.string()) })),
})

/** The address that the owner of a domain takes this currency at. */
export async function resolveDomain(text: string, currencyCode: string): Promise<string> {
  const domain = text.trim().toLowerCase()
  // Only ENS names send the currency along; for others the path is the domain alone.
  const path = endsInOneOf(ENS_DOMAINS, domain) ? [domain, currencyCode] : [domain]
  const ask = async (): Promise<unknown> => (await fetch(`${servers.naming}/api/v1/${path.map(encodeURIComponent).join('/')}`)).json()
  const { addresses, meta } = asAnswer.parse(await runWithTimeout(ask(), patience))
  if (!meta?.owner) throw new ResolutionError('UnregisteredDomain', { domain: text })
  // A missing currency becomes an empty text here, not the word 'undefined'.
  const address = String(addresses?.[currencyCode.toUpperCase()] ?? '').trim()
  if (!isBareAddress(address)) throw new ResolutionError('UnspecifiedCurrency', { domain: text, currencyTicker: currencyCode })
  return address
}
