import * as z from 'zod/mini'

import type { GuiWallet } from '../types/wallets'

const asDefaults = z.looseObject({
  name: z._default(z.string(), ''),
  currencyNames: z._default(z.record(z.string(), z.string()), {}),
  currencyCode: z._default(z.string(), ''),
  enabledTokens: z._default(z.array(z.string()), []),
})

/** For rows that are drawn before their wallet's record is complete. */
export const asSafeDefaultGuiWallet = (wallet?: Partial<GuiWallet>): Partial<GuiWallet> => (wallet == null ? {} : asDefaults.parse(wallet))
