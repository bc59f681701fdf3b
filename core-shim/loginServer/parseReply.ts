/*
 * Checks the envelope of a login server reply, then either hands back its `results`, still
 * unchecked, or throws the error class that the status code calls for.
 */
import * as z from 'zod/mini'

import { asLoginResponseBody } from './records'
import { ObsoleteApiError, OtpError, PasswordError, UsernameError } from '../types/errors'

/** What the login server answered, or the error that its status code stands for. */
export function parseReply(reply: unknown): unknown {
  const { message, results, status_code: statusCode } = z.decode(asLoginResponseBody, reply as never)
  switch (statusCode) {
    case 0:
      return results
    case 2:
      throw new UsernameError('Account already exists on server')
    case 3:
      throw new UsernameError('Account does not exist on server')
    case 4:
    case 5:
      // For both codes `results` goes along, because PasswordError takes `wait_seconds` from it
      // when that is a number.
      throw new PasswordError(results)
    case 6:
      throw new Error('Invalid API key')
    case 8:
      throw new OtpError(results)
    case 1000:
      throw new ObsoleteApiError()
    default:
      throw new Error(`Server error: ${message}`)
  }
}
