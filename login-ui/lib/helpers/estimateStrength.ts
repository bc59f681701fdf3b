import { ZxcvbnFactory } from '@zxcvbn-ts/core'
import { adjacencyGraphs, dictionary } from '@zxcvbn-ts/language-common'
import { formatDistanceStrict } from 'date-fns/formatDistanceStrict'
import type { Locale } from 'date-fns/locale'

// The word lists are large: import this module only once there is a password to judge.
const estimator = new ZxcvbnFactory({ graphs: adjacencyGraphs, dictionary })
const century = 100 * 365 * 24 * 3600

/** A score from 0 to 4, and how long somebody would guess who may try 10 passwords a second. */
export function estimateStrength(password: string, locale?: Locale): { score: number; crackTime: string } {
  const { score, crackTimes } = estimator.check(password)
  estimator.check('') // it remembers the last one
  const seconds = Math.min(Math.max(crackTimes.onlineNoThrottlingXPerSecond.seconds, 1), century)
  return { score, crackTime: formatDistanceStrict(0, 1000 * seconds, { locale }) }
}
