import { scryptAsync } from '@noble/hashes/scrypt.js'

import type { Scrypt } from './keyDerivation.types'

// It gives the event loop a turn every 10 ms, so the screen stays alive.
export const scrypt: Scrypt = (password, salt, options) => scryptAsync(password, salt, { ...options, asyncTick: 10 })
