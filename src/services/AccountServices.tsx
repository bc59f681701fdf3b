import { PasswordReminderService } from './PasswordReminderService'
import { WalletLifecycle } from './WalletLifecycle'
import { ZelkAccountCallbackManager } from './ZelkAccountCallbackManager'
import { ZelkWalletsCallbackManager } from './ZelkWalletsCallbackManager'

/** What listens only while somebody is logged in. */
export const AccountServices = () => (
  <>
    <ZelkAccountCallbackManager />
    <ZelkWalletsCallbackManager />
    <PasswordReminderService />
    <WalletLifecycle />
  </>
)
