import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import { curves } from '../currencies/keys/curves'
import type { CoreIo } from '../io'

const letters = 'abcdefghijklmnopqrstuvwxyz12345'
const firstNumber = 100_000_000 // users' accounts have lower ones

/** An address of the provider's own. Nobody needs the key: what the network earns stays where it is. */
export function makeDepositAddress({ form }: CurrencyPlugin, random: CoreIo['random']): string {
  if (form.named) {
    const number = `0.0.${firstNumber + (new DataView(random(4).buffer).getUint32(0) % 900_000_000)}`
    return form.readAddress(number) != null ? number : [...random(12)].map((byte) => letters[byte % letters.length]).join('')
  }
  const { isPrivateKey, publicKey } = curves[form.curve]
  let privateKey = random(32)
  while (!isPrivateKey(privateKey)) privateKey = random(32)
  return form.toAddress({ privateKey, publicKey: publicKey(privateKey) }, Object.keys(form.paths)[0])
}
