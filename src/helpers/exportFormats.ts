/*
 * Writes transactions as CSV for spreadsheets or as an OFX statement for bookkeeping. Each format
 * is a generator that yields its text in pieces. The Inner functions join the pieces at once,
 * while the async ones hand them to joinInTurns, which gives way to other work in between. Amounts
 * stay decimal strings, divided by the multiplier of the chosen unit, and all times are in UTC.
 * Quoting or escaping comes last, after texts have been changed or cut.
 */
import { DECIMAL_PRECISION } from './amounts'
import { abs, div, lt, toFixed } from './arithmetic'
import type { ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

interface Options {
  currencyCode?: string
  /** The multiplier of the unit for amounts; without one they stay native. */
  denomination?: string
  denominationName?: string
}

/**
 * An empty multiplier counts as none. With "100000000" the native "150000000" becomes "1.5".
 */
const toAmount = (nativeAmount: string, multiplier?: string): string => (multiplier ? div(nativeAmount, multiplier, DECIMAL_PRECISION) : nativeAmount)
/** "2026-01-31T23:59:59" in UTC. */
const toUtc = (seconds: number): string => new Date(seconds * 1000).toISOString().slice(0, 19)
/** Never "1e-7". */
const toPlainNumber = (value?: number): string => (value ? toFixed(String(value), 0, 100) : '0')

/**
 * Quotes within a field are doubled, so a "Bar" inside the text becomes ""Bar"". Commas and line
 * breaks can then stand in a field without ending it.
 */
const quote = (text: string): string => `"${text.replaceAll('"', '""')}"`
/** Spreadsheets would run such a text as a formula, and it may be a stranger's. */
const toWords = (text = ''): string => (/^[=+@-]/.test(text) ? `'${text}` : text)
const csvVersion = '1'

const turnTime = 10 // milliseconds

/** A long history is written in several turns of the event loop. */
async function joinInTurns(pieces: Iterable<string>): Promise<string> {
  // The pieces are made on demand from the caller's array, so that array must not change until the
  // promise resolves.
  let text = ''
  let start = performance.now()
  for (const piece of pieces) {
    text += piece
    // The time is checked after each piece, so one piece is never split, and a short history
    // finishes without any pause.
    if (performance.now() - start < turnTime) continue
    // A timer lets waiting events run first; awaiting a promise that is already resolved would
    // not.
    await new Promise((resolve) => setTimeout(resolve, 0))
    start = performance.now()
  }
  return text
}

function* writeCsv(transactions: ZelkTransaction[], currencyCode: string, fiatColumn: string, multiplier?: string, denominationName = '') {
  if (transactions.length === 0) return
  const writeLine = (fields: string[]) => `${fields.join(',')}\r\n`
  const names = [
    ...['CURRENCY_CODE', 'DATE', 'TIME', 'PAYEE_PAYER_NAME', 'AMT_ASSET', 'DENOMINATION', fiatColumn, 'CATEGORY', 'NOTES'],
    ...['AMT_NETWORK_FEES_ASSET', 'TXID', 'OUR_RECEIVE_ADDRESSES', 'VER', 'DEVICE_DESCRIPTION'],
  ]
  yield writeLine(names.map(quote))
  for (const { date, deviceDescription = '', metadata = {}, nativeAmount, networkFee, ourReceiveAddresses, txid } of transactions) {
    // "2025-12-31T23:59:59" splits into the day and the time, of which the column keeps "23:59".
    const [day, time] = toUtc(date).split('T')
    // Only free texts pass through toWords. A negative amount also starts with "-" and must stay a
    // number.
    const payment = [currencyCode, day, time.slice(0, 5), toWords(metadata.name), toAmount(nativeAmount, multiplier), denominationName]
    const words = [toPlainNumber(metadata.amountFiat), toWords(metadata.category), toWords(metadata.notes)]
    const origin = [toAmount(networkFee, multiplier), txid, ourReceiveAddresses.join(',')]
    // The values must keep the order of the names above: six, three and three fields, then the
    // version without quotes and the device.
    yield writeLine([...[...payment, ...words, ...origin].map(quote), csvVersion, quote(deviceDescription)])
  }
}

/** For spreadsheets. Without transactions not even the column names are left. */
export const exportTransactionsToCSVInner = (...parameters: Parameters<typeof writeCsv>): string => [...writeCsv(...parameters)].join('')

type OfxValue = string | OfxGroup
/**
 * Elements are written in the order of the properties, so the order within the literals below is
 * part of the format.
 */
interface OfxGroup {
  [name: string]: OfxValue
}

/**
 * The ampersand must go first, or the "&" of a fresh "&lt;" would be escaped again into
 * "&amp;lt;".
 */
const escapeOfx = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('>', '&gt;').replaceAll('<', '&lt;')

function writeOfxElement(name: string, value: OfxValue): string {
  // A plain value has no end tag in this SGML form of OFX; only groups are closed.
  if (typeof value === 'string') return `<${name}>${escapeOfx(value)}\n`
  // The types rule this out, but data from outside may lack a field. An error is better than an
  // element reading "undefined".
  if (typeof value !== 'object' || value === null) throw new Error('Invalid OFX body')
  return `<${name}>\n${writeOfxGroup(value)}</${name}>\n`
}

/**
 * Calls writeOfxElement for each entry, which calls back here for nested groups, so any depth
 * works.
 */
const writeOfxGroup = (group: OfxGroup): string =>
  Object.entries(group)
    .map(([name, value]) => writeOfxElement(name, value))
    .join('')

function writeOfx(header: { [name: string]: string }, body: OfxGroup): string {
  const lines = Object.entries(header).map(([name, value]) => {
    if (typeof value !== 'string') throw new Error('Invalid OFX header')
    return `${name}:${escapeOfx(value)}\n`
  })
  // An empty line parts the header from the body.
  return `${lines.join('')}\n${writeOfxGroup(body)}`
}

/**
 * Dropping all but the digits turns "2026-01-05T09:03:07" into "20260105090307.000".
 */
const toOfxTime = (seconds: number): string => `${toUtc(seconds).replace(/\D/g, '')}.000`
const memoLength = 250

function toOfxTransaction({ date, metadata = {}, nativeAmount, txid }: ZelkTransaction, fiatCode: string, multiplier?: string): OfxGroup {
  const { category = '', name, notes = '' } = metadata
  const amount = toAmount(nativeAmount, multiplier)
  const size = abs(amount)
  const fiat = toPlainNumber(metadata.amountFiat)
  // The price of one unit, without a sign since TRNAMT carries it. An amount of 0 has no price and
  // would be a division by zero.
  const rate = size === '0' ? '0' : div(abs(fiat), size, 8)
  const memo = `// Rate=${rate} ${fiatCode}=${fiat} category="${category}" memo="${notes}"`
  // The memo is cut here, before writeOfxElement escapes it, so the cut can't fall within an
  // escape. With its dots it has at most 253 characters before escaping.
  return {
    TRNTYPE: lt(nativeAmount, '0') ? 'DEBIT' : 'CREDIT',
    DTPOSTED: toOfxTime(date),
    TRNAMT: amount,
    FITID: txid,
    ...(name ? { NAME: name } : {}),
    MEMO: memo.length > memoLength ? `${memo.slice(0, memoLength)}...` : memo,
    CURRENCY: { CURRATE: rate, CURSYM: fiatCode },
  }
}

function* writeQbo(transactions: ZelkTransaction[], currencyCode: string, isoFiatCode: string, multiplier: string | undefined, now: number) {
  const time = toOfxTime(now / 1000)
  const fiatCode = isoFiatCode.replace('iso:', '')
  const balance = { BALAMT: '0.00', DTASOF: time }
  const statement = {
    CURDEF: 'USD',
    BANKACCTFROM: { BANKID: '999999999', ACCTID: '999999999999', ACCTTYPE: 'CHECKING' },
    BANKTRANLIST: { DTSTART: time, DTEND: time },
    LEDGERBAL: balance,
    AVAILBAL: balance,
  }
  // Writes the whole statement without transactions first. They are then yielded one by one into
  // the gap, so a long history needs no complete tree in memory and can pause between entries.
  const frame = writeOfx(
    {
      OFXHEADER: '100',
      DATA: 'OFXSGML',
      VERSION: '102',
      SECURITY: 'NONE',
      ENCODING: 'USASCII',
      CHARSET: '1252',
      COMPRESSION: 'NONE',
      OLDFILEUID: 'NONE',
      NEWFILEUID: 'NONE',
    },
    {
      OFX: {
        SIGNONMSGSRSV1: { SONRS: { STATUS: { CODE: '0', SEVERITY: 'INFO' }, DTSERVER: time, LANGUAGE: 'ENG', 'INTU.BID': '3000' } },
        BANKMSGSRSV1: { STMTTRNRS: { TRNUID: time, STATUS: { CODE: '0', SEVERITY: 'INFO', MESSAGE: 'OK' }, STMTRS: statement } },
      },
    },
  )
  // The first match is the real end tag, since an angle bracket within a value would have been
  // escaped.
  const listEnd = frame.indexOf('</BANKTRANLIST>')
  yield frame.slice(0, listEnd)
  for (const transaction of transactions) yield writeOfxElement('STMTTRN', toOfxTransaction(transaction, fiatCode, multiplier))
  yield frame.slice(listEnd)
}

/** For bookkeeping programs, which know only banks: the account's numbers are made up. */
export const exportTransactionsToQBOInner = (...parameters: Parameters<typeof writeQbo>): string => [...writeQbo(...parameters)].join('')

export async function exportTransactionsToCSV(wallet: ZelkCurrencyWallet, transactions: ZelkTransaction[], options: Options = {}): Promise<string> {
  // The code only fills the first column; the transactions are not filtered by it.
  const { currencyCode = wallet.currencyInfo.currencyCode, denomination, denominationName } = options
  return await joinInTurns(writeCsv(transactions, currencyCode, wallet.fiatCurrencyCode, denomination, denominationName))
}

export async function exportTransactionsToQBO(wallet: ZelkCurrencyWallet, transactions: ZelkTransaction[], options: Options): Promise<string> {
  const { currencyCode = wallet.currencyInfo.currencyCode, denomination } = options
  // The time is taken once, so all the statement's own time fields agree.
  return await joinInTurns(writeQbo(transactions, currencyCode, wallet.fiatCurrencyCode, denomination, Date.now()))
}
