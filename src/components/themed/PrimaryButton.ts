import { makeLegacyButton } from './makeLegacyButton'

export const PrimaryButton = makeLegacyButton('primary')
