import { SWAP_PROVIDER_SITES } from '../../helpers/maker'

export interface SwapTermsPages {
  termsUri: string
  privacyUri?: string
  kycUri?: string
}

const { changelly, changenow, foxExchange, switchain } = SWAP_PROVIDER_SITES

/** The swap providers whose terms the user has to accept. */
export const swapTermsPages: { [pluginId: string]: SwapTermsPages | undefined } = {
  changelly: { termsUri: `${changelly}/terms-of-use`, privacyUri: `${changelly}/privacy-policy`, kycUri: `${changelly}/aml-kyc` },
  switchain: { termsUri: `${switchain}/tos`, privacyUri: `${switchain}/policy`, kycUri: `${switchain}/policy` },
  changenow: { termsUri: `${changenow}/terms-of-use`, privacyUri: `${changenow}/privacy-policy`, kycUri: `${changenow}/faq/kyc` },
  foxExchange: { termsUri: `${foxExchange}/tos` },
}
