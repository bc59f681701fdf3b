import { Actions } from '../../navigation/Actions'
import { PLUGIN_BUY } from '../../navigation/sceneKeys'

/** To the partners who sell coins. */
export const openBuyPartners = (): void => Actions.jump(PLUGIN_BUY, { direction: 'buy' })
