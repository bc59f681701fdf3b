import { lookUpRate } from './lookUpRate'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { DECIMAL_PRECISION } from '../../helpers/amounts'
import { div, toFixed } from '../../helpers/arithmetic'
import { USD_FIAT } from '../../helpers/constants'
import { getYesterdayDateRoundDownHour } from '../../helpers/dates'
import { servers } from '../../helpers/servers'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import type { GuiExchangeRates } from '../../state/types/wallets'

let runs = 0
let shown = 0
/** What somebody wants to be paid in, though no wallet may show it. */
const asked = new Set<string>()

/** Has the worth of a payment known from now on. */
export const askForRate =
  (currencyCode: string): ThunkAction<void> =>
  (dispatch) => {
    if (asked.has(currencyCode)) return
    asked.add(currencyCode)
    void dispatch(updateExchangeRates())
  }

/**
 * Looks up every rate that the wallets need, today's and those of a day ago.
 * Past rates come from a server: today's don't wait for it.
 */
export const updateExchangeRates = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  if (account.id == null) return
  const run = ++runs
  const hour = getYesterdayDateRoundDownHour()
  const { pairs, codes } = listRates(account, getState().ui.settings.defaultIsoFiat)

  function show(history: Array<number | Promise<number>>) {
    if (run < shown || !isHere()) return
    shown = run
    const past = codes.map((code, i): Rate => [code, USD_FIAT, typeof history[i] === 'number' ? history[i] : 0, `_${hour}`])
    dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: makeTable([...current, ...past]) } })
  }

  const history = codes.map((code) => fetchExchangeRateHistory(code, hour))
  const current = await Promise.all(pairs.map(async ([from, to]): Promise<Rate> => [from, to, await lookUpRate(account, from, to)]))
  show(history)
  if (history.some((price) => typeof price !== 'number')) show(await Promise.all(history))
}

type Rate = [from: string, to: string, rate: number, moment?: string]

/** Each pair and each code once, however many wallets hold it. */
function listRates({ currencyWallets }: ZelkAccount, defaultIsoFiat: string) {
  const pairs = new Map<string, [from: string, to: string]>()
  const codes = new Set<string>()
  const add = (from: string, to: string) => from !== to && pairs.set(`${from}_${to}`, [from, to])

  add(USD_FIAT, defaultIsoFiat)
  for (const { balances, currencyInfo, fiatCurrencyCode } of Object.values(currencyWallets)) {
    add(USD_FIAT, fiatCurrencyCode)
    for (const code of [currencyInfo.currencyCode, ...Object.keys(balances), ...asked]) {
      codes.add(code)
      add(code, fiatCurrencyCode)
      add(code, defaultIsoFiat)
    }
  }
  return { pairs: [...pairs.values()], codes: [...codes] }
}

/** Both directions of every rate; "0" where there is none. */
function makeTable(rates: Rate[]): GuiExchangeRates {
  const table: GuiExchangeRates = {}
  for (const [from, to, rate, moment = ''] of rates) {
    const text = Number.isFinite(rate) ? toFixed(String(rate), DECIMAL_PRECISION) : '0' // a number's own toFixed makes 0.28999… of 0.29
    const isRate = Number(text) !== 0
    table[`${from}_${to}${moment}`] = isRate ? text : '0'
    table[`${to}_${from}${moment}`] = isRate ? div('1', text, DECIMAL_PRECISION) : '0'
  }
  return table
}

type Price = number | Promise<number>
let known = { hour: '', prices: new Map<string, Price>() }

/** A currency's price in US dollars at a past hour, 0 when nobody knows it. What the server told once isn't asked again. */
function fetchExchangeRateHistory(currencyCode: string, hour: string): Price {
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
