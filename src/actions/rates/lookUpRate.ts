import type { ZelkAccount } from '../../../core-shim/types/account'

/** Never fails: 0 stands for no rate, whatever the reason. */
export async function lookUpRate({ rateCache }: ZelkAccount, from: string, to: string): Promise<number> {
  try {
    return await rateCache.convertCurrency(from, to)
  } catch (error) {
    console.log(String(error))
    return 0
  }
}
