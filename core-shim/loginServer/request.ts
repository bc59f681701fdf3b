const { LOGIN_SERVER = '', LOGIN_SERVER_KEY = '' } = require('../../env.json')

/** Settings of the build: without an address there is no login server to reach. */
export const loginServer: { uri: string; apiKey: string } = { uri: LOGIN_SERVER, apiKey: LOGIN_SERVER_KEY }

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
