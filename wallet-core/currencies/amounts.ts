/** No chain counts that far, and the app would take minutes to write a number of a million digits. */
const longestAmount = 100

/** Whole coins as native units: "1.5" with 8 digits is "150000000". Nothing when the text is no amount, or finer than a native unit. */
export function toNative(amount: string, digits: number): string | undefined {
  if (amount.length > longestAmount) return
  const [, whole, fraction = ''] = /^(\d*)(?:\.(\d*))?$/.exec(amount.trim()) ?? []
  if (whole == null || whole + fraction === '') return
  const rest = fraction.replace(/0+$/, '')
  if (rest.length <= digits) return BigInt(whole + rest.padEnd(digits, '0')).toString()
}

export function toCoins(nativeAmount: string, digits: number): string {
  const amount = BigInt(nativeAmount)
  const text = (amount < 0n ? -amount : amount).toString().padStart(digits + 1, '0')
  const fraction = text.slice(text.length - digits).replace(/0+$/, '')
  const whole = text.slice(0, text.length - digits)
  return (amount < 0n ? '-' : '') + whole + (digits > 0 && fraction !== '' ? `.${fraction}` : '')
}
