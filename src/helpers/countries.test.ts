import { existsSync } from 'node:fs'

import { COUNTRY_CODES, FIAT_COUNTRY, FLAG_LOGO_URL } from './countries'
import { getSupportedFiats } from './fiat'
import { strings } from '../locales/strings'

test('every fiat currency has a name and a flag that the content server holds', () => {
  const shown = getSupportedFiats().filter(({ value }) => FIAT_COUNTRY[value] != null)
  expect(shown).toHaveLength(152)
  for (const { value } of shown) {
    const { logoUrl } = FIAT_COUNTRY[value]!
    expect(existsSync(logoUrl.replace(FLAG_LOGO_URL, 'public/country-logos'))).toBe(true)
    expect(strings).toHaveProperty(`currency_label_${value}`)
  }
  expect(FIAT_COUNTRY.AUD).toEqual({ countryName: 'TUVALU', logoUrl: `${FLAG_LOGO_URL}/tuvalu.png` })
  expect(FIAT_COUNTRY.XDR).toEqual({ countryName: '-', logoUrl: '' })
  expect(COUNTRY_CODES).toHaveLength(232)
})
