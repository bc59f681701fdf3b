import { ScrollView } from 'react-native'

import { useRegistration } from './useRegistration'
import { getRegistrationName, registerName } from '../../actions/fio/registerName'
import { FioActionSubmit } from '../../components/fio/FioActionSubmit'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Tile } from '../../components/themed/Tile'
import { FIO_ADDRESS_DELIMITER, FIO_DOMAIN_DEFAULT } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { FIO_ADDRESS_REGISTER_SELECT_WALLET } from '../../navigation/sceneKeys'
import type { FIO_DOMAIN_CONFIRM, FIO_NAME_CONFIRM } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useStore } from '../../state/hooks'

/** The last step to a FIO name: the slider registers it. */
export function FioNameConfirmScene({ navigation, route }: SceneProps<typeof FIO_NAME_CONFIRM> | SceneProps<typeof FIO_DOMAIN_CONFIRM>) {
  const { fee, fioName, paymentWallet } = route.params
  const { dispatch, getState } = useStore()
  const [name, domain] = fioName.split(FIO_ADDRESS_DELIMITER)
  const isAddress = domain != null
  useRegistration(fioName, navigation)

  function handleEnd(isBought: boolean) {
    if (isBought) return
    const selectedDomain = { ...FIO_DOMAIN_DEFAULT, name: domain, isFree: false }
    navigation.navigate(FIO_ADDRESS_REGISTER_SELECT_WALLET, { fioAddress: fioName, selectedWallet: paymentWallet, selectedDomain, isFallback: true })
  }
  return (
    <SceneWrapper>
      <ScrollView>
        <SceneHeader title={isAddress ? strings.title_fio_address_confirmation : strings.title_register_fio_domain} underline />
        <Tile
          body={isAddress ? fioName : `${FIO_ADDRESS_DELIMITER}${name}`}
          title={isAddress ? strings.fio_address_confirm_screen_label : strings.fio_domain_label}
          type="static"
        />
        <FioActionSubmit
          cancelOperation={navigation.goBack}
          fioWallet={paymentWallet}
          getOperationFee={async () => fee}
          name={getRegistrationName(fioName)}
          onSubmit={(wallet) => registerName(wallet, route.params)(dispatch, getState)}
          onSuccess={handleEnd}
        />
      </ScrollView>
    </SceneWrapper>
  )
}
