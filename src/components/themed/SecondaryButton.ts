import { makeLegacyButton } from './makeLegacyButton'

export const SecondaryButton = makeLegacyButton('secondary')
