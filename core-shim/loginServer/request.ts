/** Settings of the build: without an address there is no login server to reach. */
export const loginServer = {
  uri: process.env.EXPO_PUBLIC_LOGIN_SERVER ?? '',
  apiKey: process.env.EXPO_PUBLIC_LOGIN_SERVER_KEY ?? '',
}

export const makeHeaders = (apiKey: string) => ({
  'content-type': 'application/json',
  accept: 'application/json',
  authorization: `Token ${apiKey}`,
})

/** Waits for a reply, but not for ever. */
export async function withTimeLimit<T>(reply: Promise<T>, error: Error): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const limit = new Promise<never>((resolve, reject) => {
    timer = setTimeout(() => reject(error), 30_000)
  })
  return await Promise.race([reply, limit]).finally(() => clearTimeout(timer))
}
