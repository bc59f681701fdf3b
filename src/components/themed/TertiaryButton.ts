import { makeLegacyButton } from './makeLegacyButton'

export const TertiaryButton = makeLegacyButton('tertiary')
