/*
 * Builds contact entries for a fixed list of partners when the module loads. They have the shape
 * of address book entries, with the fields that a partner lacks left empty.
 */
import type { Contact } from '../../../platform/addressBook.types'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'

/**
 * The key is the name shown and matched, the value a file on the content server: Wyre gets the
 * thumbnail path ending in /wyre.png.
 */
const pictures = {
  ShapeShift: 'shapeshift.png',
  Changelly: 'changelly.png',
  'EOS Network': 'eos-logo-solo-64.png',
  'Change NOW': 'changenow.png',
  Simplex: 'simplex.png',
  Wyre: 'wyre.png',
  Bitrefill: 'bitrefill.png',
  Godex: 'godex.png',
  'Fox Exchange': 'foxEchange.png',
  'Bits of Gold': 'bits-of-gold-logo.png',
  Totle: 'totle-logo.png',
  Switchain: 'switchain.png',
  Exolix: 'exolix-logo.png',
  'SideShift.ai': 'sideshift-logo.png',
}

/** Exchanges and shops that payments name like people. */
export const partners = Object.entries(pictures).map(([givenName, picture]): Contact => ({
  givenName,
  middleName: '',
  familyName: '',
  company: '',
  jobTitle: '',
  recordID: '',
  hasThumbnail: true,
  thumbnailPath: `${ZELK_CONTENT_SERVER}/${picture}`,
  emailAddresses: [],
  postalAddresses: [],
}))
