import { leaveBreadcrumb } from '../helpers/crashReports'

/** The same fetch, which also notes each request that got no answer. */
export const watchFetch =
  (plainFetch: typeof fetch): typeof fetch =>
  (...parameters) => {
    const answer = plainFetch(...parameters)
    answer.catch((error: Error) => {
      const address = parameters[0] instanceof Request ? parameters[0].url : String(parameters[0])
      const url = withoutSecrets(address)
      const errorMsg = String(error.message).replaceAll(address, url)
      leaveBreadcrumb('realFetchError', { url, errorName: error.name, errorMsg })
      console.log(`realFetchError: ${url} ${error.name} ${errorMsg}`)
    })
    return answer
  }

/** Keys and tokens travel in an address's query and user part, a partner's key in the path. */
const withoutSecrets = (address: string) =>
  address
    .replace(/[?#][^]*/, '')
    .replace(/^([^/]*\/\/)[^/]*@/, '$1')
    .replace(/(\/partners\/)[^/]+/, '$1…')
