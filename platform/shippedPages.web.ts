export const shippedPages: string | undefined = undefined
