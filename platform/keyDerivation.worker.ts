import { scrypt } from '@noble/hashes/scrypt.js'

import type { Scrypt } from './keyDerivation.types'

self.onmessage = ({ data }: MessageEvent<Parameters<Scrypt>>) => self.postMessage(scrypt(...data))
