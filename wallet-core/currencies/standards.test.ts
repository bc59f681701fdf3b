/*
 * Checks key derivation and the writing and reading of addresses against published vectors, so
 * that an error the writing and reading code share still shows. Phrases and keys pass through
 * makeKeys to addressAt, whose address is compared; addresses given as text pass through
 * readAddress of a currency's form. The hex address functions and the Edwards derivation are also
 * called directly.
 */
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'

import { addressAt } from './addressAt'
import { readHexAddress, writeHexAddress } from './addresses/hexAddress'
import { deriveEdwardsKey } from './keys/deriveEdwardsKey'
import { makeKeys } from './keys/makeKeys'
import { currencyPlugins } from './plugins'

/**
 * Fixed zero bytes keep the tests repeatable, and an import must give the published result without
 * real randomness.
 */
const random = (size: number) => new Uint8Array(size)
// Past the plug-ins, which say what a user may import.
const importKeys = (pluginId: string, importText: string, format?: string) => makeKeys(currencyPlugins[pluginId].form, { random, importText, format })
/**
 * The usual BIP39 test phrase: eleven times the first word of the list, and a last word that
 * carries the checksum.
 */
const zeros = 'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about'

test.each([
  ['BIP84', 'bitcoin', 'bip84', 0, 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu'],
  ['BIP84', 'bitcoin', 'bip84', 1, 'bc1qnjg0jd8228aq7egyzacy8cys3knf9xvrerkf9g'],
  ['BIP49', 'bitcointestnet', 'bip49', 0, '2Mww8dCYPUpKHofjgcXcBCEGmniw9CoaiD2'],
  ['BIP44', 'bitcoin', 'bip44', 0, '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA'],
  ['BIP44', 'ethereum', 'bip44', 0, '0x9858EfFD232B4033E47d90003D41EC34EcaEda94'],
])('%s: a seed gives the published address (%s, %s, %d)', async (_, pluginId, format, index, address) => {
  // The same phrase gives different addresses by format and index. Indexes 0 and 1 of the first
  // two rows show that the index really moves the address within one account.
  const keys = await importKeys(pluginId, zeros, format)
  expect(addressAt(currencyPlugins[pluginId].form, keys, index)).toBe(address)
})

test('BIP84: the account has the published extended key', async () => {
  // No format is passed, so this also fixes bitcoin's default: an account key starting with "zpub"
  // belongs to BIP84.
  const { xpub } = await importKeys('bitcoin', zeros)
  expect(xpub).toBe('zpub6rFR7y4Q2AijBEqTUquhVz398htDFrtymD9xYYfG1m4wAcvPhXNfE3EfH1r1ADqtfSdVCToUG868RvUUkgDKf31mGDtKsAYz2oz2AGutZYs')
})

test('SLIP-10: ed25519 keys of the first vector', () => {
  const seed = hexToBytes('000102030405060708090a0b0c0d0e0f')
  // The path "m" has no steps, so this tests the master key alone; the next line adds five
  // hardened steps, the only kind SLIP-10 has for ed25519.
  expect(bytesToHex(deriveEdwardsKey(seed, 'm'))).toBe('2b4be7f19ee27bbf30c667b642d5f4aa69fd169872f8fc3059c08ebae2eb19e7')
  expect(bytesToHex(deriveEdwardsKey(seed, "m/0'/1'/2'/2'/1000000000'"))).toBe('8f94d394a8e8fd6b1bc2f3f49f5c47e385281d5c17e65324b0f62483e37e8793')
})

// The first two rows are the phrase and the secret key of one stellar account and so must end in
// the same address.
test.each([
  ['stellar', 'illness spike retreat truth genius clock brain pass fit cave bargain toe', 'GDRXE2BQUC3AZNPVFSCEZ76NJ3WWL25FYFK6RGZGIEKWE4SOOHSUJUJ6'],
  ['stellar', 'SBGWSG6BTNCKCOB3DIFBGCVMUPQFYPA2G4O34RMTB343OYPXU5DJDVMN', 'GDRXE2BQUC3AZNPVFSCEZ76NJ3WWL25FYFK6RGZGIEKWE4SOOHSUJUJ6'],
  ['ripple', 'snoPBrXtMeMyMHUVTgbuqAfg1SUTb', 'rHb9CJAWyB4rj91VRWn96DkukG4bwdtyTh'],
  ['tezos', 'edsk3QoqBuvdamxouPhin7swCvkQNgq4jP5KZPbwWNnwdZpSpJiEbq', 'tz1VSUr8wwNhLAzempoch5d6hLRiTh8Cjcjb'],
  ['binance', '95949f757db1f57ca94a5dff23314accbe7abee89597bf6a3c7382c84d7eb832', 'bnb1grpf0955h0ykzq3ar5nmum7y6gdfl6lxfn46h2'],
  ['solana', 'neither lonely flavor argue grass remind eye tag avocado spot unusual intact', '5vftMkHL72JaJG6ExQfGAsT2uGVHpRR7oTNUPMs68Y2N'],
  ['bitcoin', 'KwDiBf89QgGbjEhKnhXJuH7LrciVrZi3qYjgd9M7rFU73sVHnoWn', 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4'],
  ['eos', '5KQwrPbwdL6PhXujxW37FSSQZ1JiwsST4cqQzDeyXtP79zkvFD3', 'EOS6MRyAjQq8ud7hVNYcfnVPJqcVpscN5So8BhtHuGYqET5GDW5CV'],
  ['fio', 'valley alien library bread worry brother bundle hammer loyal barely dune brave', 'FIO5kJKNHwctcfUM5XZyiWSqSTM5HTzznJP9F3ZdbhaQAHEVq575o'],
])('%s: a published seed or key gives its address', async (pluginId, text, address) => {
  // Without a format, each currency must recognise its text and pick the right path by default.
  expect(addressAt(currencyPlugins[pluginId].form, await importKeys(pluginId, text), 0)).toBe(address)
})

test('EIP-55 and EIP-1191: the case of the letters is a checksum', () => {
  const address = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'
  // Lower case loses the checksum, so the writer has to work it out again from the digits.
  expect(writeHexAddress(address.toLowerCase())).toBe(address)
  // With a chain id the hash covers that id too, and the same digits get other capitals.
  expect(writeHexAddress(address, 30)).toBe('0x5aaEB6053f3e94c9b9a09f33669435E7ef1bEAeD')
  // Letters all in one case carry no checksum and are accepted. The replace undoes only the
  // upper-cased "0X" prefix.
  expect(readHexAddress(address.toUpperCase().replace('X', 'x'))).toBe(address)
  // One changed capital leaves mixed case with a wrong checksum, which must be refused and not
  // repaired.
  expect(readHexAddress(address.replace('aA', 'AA'))).toBeUndefined()
})

// Expected results are in normal form: the bitcoincash prefix is gone, bech32 is in lower case,
// and an old-style address comes with its new form beside it. A changed last letter, or a testnet
// address on bitcoin, gives undefined.
test.each([
  ['bitcoincash', 'bitcoincash:qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a', { publicAddress: 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a' }],
  [
    'bitcoincash',
    '1BpEi6DfDAUFd7GtittLSdBeYJvcoaVggu',
    { publicAddress: 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a', legacyAddress: '1BpEi6DfDAUFd7GtittLSdBeYJvcoaVggu' },
  ],
  [
    'bitcoincash',
    '3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC',
    { publicAddress: 'ppm2qsznhks23z7629mms6s4cwef74vcwvn0h829pq', legacyAddress: '3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC' },
  ],
  ['bitcoincash', 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6b', undefined],
  ['bitcoin', 'BC1QW508D6QEJXTDG4Y5R3ZARVARY0C5XW7KV8F3T4', { publicAddress: 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4' }],
  [
    'bitcoin',
    'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0',
    { publicAddress: 'bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0' },
  ],
  ['bitcoin', 'tb1qw508d6qejxtdg4y5r3zarvary0c5xw7kxpjzsx', undefined],
  [
    'monero',
    '44AFFq5kSiGBoZ4NMDwYtN18obc8AemS33DBLWs3H7otXft3XjrpDtQGv7SqSsaBYBb98uNbr2VBBEt7f2wfn3RVGQBEP3A',
    { publicAddress: '44AFFq5kSiGBoZ4NMDwYtN18obc8AemS33DBLWs3H7otXft3XjrpDtQGv7SqSsaBYBb98uNbr2VBBEt7f2wfn3RVGQBEP3A' },
  ],
])('%s reads %s', (pluginId, text, address) => {
  // toEqual treats a property set to undefined like a missing one, so a reader may leave
  // legacyAddress undefined.
  expect(currencyPlugins[pluginId].form.readAddress(text)).toEqual(address)
})
