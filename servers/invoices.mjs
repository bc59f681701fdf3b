// Two merchants for development and browser tests. An invoice's address says who is paid and how much, so anybody can be the merchant:
// /servers/invoices/BTC/<address>/<amount> for the payment processor, /servers/requests/<address>/<amount> for another shop (BIP70).
import { bech32, createBase58check } from '@scure/base'
import { sha256 } from '@noble/hashes/sha2.js'

const hour = 3_600_000

/** An answer of the payment processor, whose questions differ in their media type. */
export function answerInvoice(kind, [code, address, amount], body) {
  const chain = code.replace('TEST', '')
  const now = Date.now()
  const head = {
    time: new Date(now).toISOString(),
    expires: new Date(now + hour / 4).toISOString(),
    memo: 'Payment request for merchant Corner shop',
    paymentUrl: '',
    paymentId: address.slice(-8),
  }
  switch (kind) {
    case 'application/payment-options': {
      const option = {
        chain,
        currency: chain,
        network: 'main',
        estimatedAmount: Number(amount),
        requiredFeeRate: 12.3,
        minerFee: 0,
        decimals: 8,
        selected: false,
      }
      return { ...head, paymentOptions: [option] }
    }
    case 'application/payment-request':
      if (body.chain !== chain) return undefined
      return {
        ...head,
        chain,
        network: 'main',
        instructions: [{ type: 'transaction', requiredFeeRate: 12.3, outputs: [{ amount: Number(amount), address }] }],
      }
    case 'application/payment-verification':
      return { memo: 'Payment appears valid', payment: { currency: chain, chain, transactions: body.transactions.map(({ tx }) => ({ tx })) } }
  }
}

function toScript(address) {
  if (!address.includes('1q')) {
    const hash = createBase58check(sha256).decode(address).slice(1)
    return [0x76, 0xa9, 0x14, ...hash, 0x88, 0xac]
  }
  const [, ...words] = bech32.decode(address).words
  return [0, 20, ...bech32.fromWords(words)]
}

const varint = (value) => (value < 128 ? [value] : [(value & 127) | 128, ...varint(Math.floor(value / 128))])
const field = (number, bytes) => [number * 8 + 2, ...varint(bytes.length), ...bytes]

/** A payment request as a protocol buffer. */
export function answerPaymentRequest([address, amount]) {
  const output = [8, ...varint(Number(amount)), ...field(2, toScript(address))]
  return Uint8Array.from(field(4, [...field(2, output), ...field(5, new TextEncoder().encode('Two loaves'))]))
}
