import { findScene } from '../../navigation/Actions'
import * as keys from '../../navigation/sceneKeys'

const steps = [
  keys.FIO_DOMAIN_CONFIRM,
  keys.FIO_DOMAIN_REGISTER_SELECT_WALLET,
  keys.FIO_DOMAIN_REGISTER,
  keys.FIO_NAME_CONFIRM,
  keys.FIO_ADDRESS_REGISTER_SELECT_WALLET,
  keys.FIO_ADDRESS_REGISTER,
] as const

/** Once a name is paid for, nobody should come back to where it is bought. */
export const closeRegistration = () => steps.forEach((key) => findScene(key)?.close())
