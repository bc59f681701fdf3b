const needed = ['primaryDisplayAmount', 'primaryDisplayName', 'secondaryDisplayAmount', 'secondaryCurrencyCode'] as const

/** Whether an amount and its value in the other currency can both be shown. */
export const isCompleteExchangeData = (data: { [field in (typeof needed)[number]]?: string }): boolean => needed.every((field) => Boolean(data[field]))
