import { sprintf } from 'sprintf-js'

import { shareText } from './shareText'
import { ZELK_URL } from '../../helpers/maker'
import { strings } from '../../locales/strings'

export const shareApp = (): Promise<void> => shareText(`${sprintf(strings.share_subject, strings.app_name)}\n\n${strings.share_message}\n\n`, ZELK_URL)
