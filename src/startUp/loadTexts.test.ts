import { expo } from '../../app.json'
import { languages as loginLanguages } from '../../login-ui/lib/locales/strings'
import { loginUiStringsEn } from '../../login-ui/lib/locales/strings/en'
import { languages as appLanguages } from '../locales/strings'
import { guiStringsEn } from '../locales/strings/en'

type Texts = Record<string, string | undefined>
type Loaders = Record<string, () => Promise<Texts>>

// Texts whose caller can do with fewer values, or brings the blank itself.
const free: Record<string, string[] | undefined> = {
  'app de': ['fragment_wallets_resync_wallet_first_confirm_message_mobile'],
  'app fr': [
    'fragment_wallets_resync_wallet_first_confirm_message_mobile',
    'fragment_wallets_split_wallet_bch_to_bsv',
    'fragment_wallets_split_wallet_first_confirm_message_mobile',
    'buy_crypto_modal_message',
    'app_name',
    'exchanges_may_take_minutes',
  ],
  'app it': ['alert_deep_link_no_wallet'],
  'app ja': ['addtoken_top_instructions'],
  'app ru': ['fragment_wallets_split_wallet_bch_to_bsv'],
  'app vi': [
    'create_wallet_account_make_payment',
    'create_wallet_account_review_instructions',
    'fragment_wallets_resync_wallet_first_confirm_message_mobile',
    'select_src_wallet',
    'buy_crypto_modal_message',
  ],
}

const list = (name: string, english: Texts, loaders: Loaders) =>
  Object.entries(loaders)
    .filter(([language]) => language !== 'en')
    .map(([language, load]) => ({ name: `${name} ${language}`, english, load }))

/** The placeholders, by the value that each takes, and whether there is a blank at either end. */
function getForm(text = ''): string {
  const placeholders = [...text.matchAll(/%(?:(\d)\$)?(\d?[sf%])/g)].map(([, at, kind], index) => `${at ?? index + 1}${kind}`)
  return [/^\s/.test(text), ...placeholders.sort(), /\s$/.test(text)].join()
}

test.each([...list('app', guiStringsEn, appLanguages), ...list('login', loginUiStringsEn, loginLanguages)])(
  '$name keeps the keys, placeholders and outer blanks of English',
  async ({ name, english, load }) => {
    const table = await load()
    const keys = Object.keys(table)
    expect(keys).toEqual(Object.keys(english).filter((key) => key in table))
    expect(keys.filter((key) => getForm(table[key]) !== getForm(english[key]))).toEqual(free[name] ?? [])
  },
)

test('iPhones know every language of the app: their own words and months within it follow', () => {
  expect(expo.ios.infoPlist.CFBundleLocalizations.map((tag) => tag.slice(0, 2)).sort()).toEqual(Object.keys(appLanguages).sort())
})
