import type { Biometrics } from './biometrics.types'

export const biometrics: Biometrics = {
  getType: async () => null,
  authenticate: async () => false,
}
