import { servers } from '../../helpers/servers'

type Price = number | Promise<number>
let known = { hour: '', prices: new Map<string, Price>() }

/** A currency's price in US dollars at a past hour, 0 when nobody knows it. What the server told once isn't asked again. */
export function fetchExchangeRateHistory(currencyCode: string, hour: string): Price {
  if (servers.rateHistory === '') return 0
  if (known.hour !== hour) known = { hour, prices: new Map() }
  const { prices } = known
  const price = prices.get(currencyCode)
  if (price != null) return price

  const answer = ask(currencyCode, hour).then((told) => {
    if (told > 0) prices.set(currencyCode, told)
    else prices.delete(currencyCode)
    return told
  })
  prices.set(currencyCode, answer)
  return answer
}

async function ask(currencyCode: string, hour: string): Promise<number> {
  const query = `currency_pair=${encodeURIComponent(`${currencyCode}_USD`)}&date=${encodeURIComponent(hour)}`
  try {
    const response = await fetch(`${servers.rateHistory}/v1/exchangeRate?${query}`)
    const { exchangeRate } = await response.json()
    return parseFloat(exchangeRate) || 0
  } catch (error) {
    console.log('fetchExchangeRateHistory', String(error))
    return 0
  }
}
