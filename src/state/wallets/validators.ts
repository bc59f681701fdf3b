import * as z from 'zod/mini'

import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import type { MostRecentWallet } from '../types/wallets'

export const asCustomTokenInfo: z.ZodMiniType<CustomTokenInfo> = z.object({
  currencyName: z.string(),
  currencyCode: z.string(),
  contractAddress: z.string(),
  multiplier: z.string(),
  denomination: z.string(),
  isVisible: z.optional(z.boolean()),
  denominations: z.array(z.object({ name: z.string(), multiplier: z.string(), symbol: z.optional(z.string()) })),
  walletType: z.optional(z.string()),
})

export const asMostRecentWallet: z.ZodMiniType<MostRecentWallet> = z.object({ id: z.string(), currencyCode: z.string() })
