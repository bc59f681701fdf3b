/*
 * Compares whole exports with their expected text, since column order, element order and line ends
 * are all part of the formats. One incoming and one outgoing payment serve both formats; single
 * tests change a few of their fields to reach the edge cases.
 */
import { exportTransactionsToCSV, exportTransactionsToCSVInner, exportTransactionsToQBOInner } from './exportFormats'
import type { ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

/**
 * Has no metadata and no device, so it shows what the exports write for missing values. The amount
 * is 1.5 in a unit of 100000000.
 */
const received: ZelkTransaction = {
  txid: 'aa',
  currencyCode: 'BTC',
  nativeAmount: '150000000',
  networkFee: '0',
  date: 0,
  blockHeight: 1,
  ourReceiveAddresses: ['one', 'two', 'three'],
  signedTx: '',
  otherParams: {},
}
/**
 * The date is the last second of 2025 in UTC, so a local time zone would easily show as another
 * day. The metadata holds quotes, an ampersand and an angle bracket, which the formats escape
 * differently.
 */
const sent: ZelkTransaction = {
  ...received,
  txid: 'bb',
  nativeAmount: '-20001000',
  networkFee: '1000',
  date: 1767225599,
  ourReceiveAddresses: [],
  deviceDescription: 'Phone',
  metadata: { name: 'R&B "Bar"', category: 'Expense:Food', notes: 'a < b', amountFiat: 1234.5 },
}
/**
 * Month 0 is January. The single digits show that each part of the time is padded: 20260105090307.
 */
const now = Date.UTC(2026, 0, 5, 9, 3, 7)

test('CSV: quoted fields, amounts in the chosen unit, an end to each line', async () => {
  const wallet = { currencyInfo: { currencyCode: 'BTC' }, fiatCurrencyCode: 'iso:USD' } as ZelkCurrencyWallet
  expect(await exportTransactionsToCSV(wallet, [received, sent], { denomination: '100000000', denominationName: 'mine' })).toBe(
    '"CURRENCY_CODE","DATE","TIME","PAYEE_PAYER_NAME","AMT_ASSET","DENOMINATION","iso:USD","CATEGORY","NOTES",' +
      '"AMT_NETWORK_FEES_ASSET","TXID","OUR_RECEIVE_ADDRESSES","VER","DEVICE_DESCRIPTION"\r\n' +
      '"BTC","1970-01-01","00:00","","1.5","mine","0","","","0","aa","one,two,three",1,""\r\n' +
      '"BTC","2025-12-31","23:59","R&B ""Bar""","-0.20001","mine","1234.5","Expense:Food","a < b","0.00001","bb","",1,"Phone"\r\n',
  )
  // An empty history gives an empty file, without column names.
  expect(await exportTransactionsToCSV(wallet, [])).toBe('')
  // Without a unit the amount stays native and the name of the unit is empty.
  expect(exportTransactionsToCSVInner([received], 'BTC', 'iso:USD')).toContain('"BTC","1970-01-01","00:00","","150000000","","0"')
})

test('CSV: no text of a stranger runs as a formula, and amounts stay numbers', () => {
  const metadata = { name: '=HYPERLINK("http://a.example")', category: '+1', notes: '@a' }
  const text = exportTransactionsToCSVInner([{ ...sent, metadata }], 'BTC', 'iso:USD')
  // The texts get an apostrophe in front, but the negative amount does not, or a spreadsheet could
  // not calculate with it.
  expect(text).toContain(`"'=HYPERLINK(""http://a.example"")","-20001000","","0","'+1","'@a"`)
})

test('QBO: all elements in their order', () => {
  // The first payment has no name, so its NAME element is missing rather than empty. The second
  // one's rate is 1234.5 / 0.20001 = 6172.19139043, positive although the amount is negative.
  expect(exportTransactionsToQBOInner([received, sent], 'BTC', 'iso:EUR', '100000000', now)).toBe(
    `OFXHEADER:100
DATA:OFXSGML
VERSION:102
SECURITY:NONE
ENCODING:USASCII
CHARSET:1252
COMPRESSION:NONE
OLDFILEUID:NONE
NEWFILEUID:NONE

<OFX>
<SIGNONMSGSRSV1>
<SONRS>
<STATUS>
<CODE>0
<SEVERITY>INFO
</STATUS>
<DTSERVER>20260105090307.000
<LANGUAGE>ENG
<INTU.BID>3000
</SONRS>
</SIGNONMSGSRSV1>
<BANKMSGSRSV1>
<STMTTRNRS>
<TRNUID>20260105090307.000
<STATUS>
<CODE>0
<SEVERITY>INFO
<MESSAGE>OK
</STATUS>
<STMTRS>
<CURDEF>USD
<BANKACCTFROM>
<BANKID>999999999
<ACCTID>999999999999
<ACCTTYPE>CHECKING
</BANKACCTFROM>
<BANKTRANLIST>
<DTSTART>20260105090307.000
<DTEND>20260105090307.000
<STMTTRN>
<TRNTYPE>CREDIT
<DTPOSTED>19700101000000.000
<TRNAMT>1.5
<FITID>aa
<MEMO>// Rate=0 EUR=0 category="" memo=""
<CURRENCY>
<CURRATE>0
<CURSYM>EUR
</CURRENCY>
</STMTTRN>
<STMTTRN>
<TRNTYPE>DEBIT
<DTPOSTED>20251231235959.000
<TRNAMT>-0.20001
<FITID>bb
<NAME>R&amp;B "Bar"
<MEMO>// Rate=6172.19139043 EUR=1234.5 category="Expense:Food" memo="a &lt; b"
<CURRENCY>
<CURRATE>6172.19139043
<CURSYM>EUR
</CURRENCY>
</STMTTRN>
</BANKTRANLIST>
<LEDGERBAL>
<BALAMT>0.00
<DTASOF>20260105090307.000
</LEDGERBAL>
<AVAILBAL>
<BALAMT>0.00
<DTASOF>20260105090307.000
</AVAILBAL>
</STMTRS>
</STMTTRNRS>
</BANKMSGSRSV1>
</OFX>
`,
  )
})

test('QBO: a long memo is cut before it is escaped, an amount of nothing has no rate', () => {
  // An amount of 0 would be the divisor of the rate, so this also covers the guard against
  // dividing by it.
  const transaction = { ...received, nativeAmount: '0', metadata: { amountFiat: 5, notes: '&'.repeat(300) } }
  const text = exportTransactionsToQBOInner([transaction], 'BTC', 'iso:EUR', '100000000', now)
  // Undoing the escapes gives the length as it was when the memo was cut: 250 characters and three
  // dots.
  const memo = /<MEMO>(.*)/.exec(text)![1].replaceAll('&amp;', '&')
  expect(memo).toHaveLength(253)
  expect(memo).toMatch(/^\/\/ Rate=0 EUR=5 category="" memo="&+\.{3}$/)
  // Zero is not below zero, so it counts as a credit.
  expect(text).toContain('<TRNTYPE>CREDIT')
})
