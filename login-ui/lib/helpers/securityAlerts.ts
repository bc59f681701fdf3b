import type { ZelkAccount } from '../../../core-shim/types/account'

/** Whether somebody wants to get past the account's two-factor protection. */
export const hasSecurityAlerts = ({ otpResetDate, pendingVouchers }: ZelkAccount): boolean => otpResetDate != null || pendingVouchers.length > 0

/** Calls back after each change. Returns a function that ends this. */
export function watchSecurityAlerts(account: ZelkAccount, callback: (hasAlerts: boolean) => void): () => void {
  const handleChange = () => callback(hasSecurityAlerts(account))
  const stops = [account.watch('otpResetDate', handleChange), account.watch('pendingVouchers', handleChange)]
  return () => stops.forEach((stop) => stop())
}
