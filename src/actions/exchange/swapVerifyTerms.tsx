import type { ZelkSwapConfig } from '../../../core-shim/types/swap'
import { SwapTermsModal } from '../../components/exchange/SwapTermsModal'
import { swapTermsPages } from '../../components/exchange/swapTermsPages'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

// A quote may be renewed behind the question, and would ask it again.
const questions = new Map<ZelkSwapConfig, Promise<boolean>>()

/** Whether the provider's quotes may be used. Who refuses its terms gets no more of them. */
export const swapVerifyTerms =
  (swapConfig: ZelkSwapConfig): ThunkAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { swapInfo, userSettings } = swapConfig
    const pages = swapTermsPages[swapInfo.pluginId]
    if (pages == null || userSettings?.agreedToTerms === true) return true

    const { isHere } = holdAccount(getState)
    async function ask(): Promise<boolean> {
      const agreedToTerms = await OverlayHost.show<boolean>((bridge) => <SwapTermsModal bridge={bridge} pages={pages!} swapInfo={swapInfo} />)
      if (!isHere()) return true // a logout closed the question
      await swapConfig.changeUserSettings({ agreedToTerms })
      if (!agreedToTerms) await swapConfig.changeEnabled(false)
      return agreedToTerms
    }
    const question = questions.get(swapConfig) ?? ask().finally(() => questions.delete(swapConfig))
    questions.set(swapConfig, question)
    return await question
  }
