import { Image, View } from 'react-native'

import { MainButton } from '../../components/themed/MainButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { ZelkText } from '../../components/themed/ZelkText'
import { formatDate } from '../../helpers/dateFormat'
import { strings } from '../../locales/strings'
import { FIO_ADDRESS_LIST } from '../../navigation/sceneKeys'
import type { FIO_ADDRESS_REGISTER_SUCCESS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** A FIO address or domain has been registered. */
export function FioAddressRegisteredScene({ navigation, route }: SceneProps<typeof FIO_ADDRESS_REGISTER_SUCCESS>) {
  const { expiration, fioName } = route.params
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <SceneWrapper background="header">
      <View style={styles.content}>
        <Image aria-hidden resizeMode="contain" source={theme.fioAddressLogo} style={styles.logo} />
        <ZelkText style={styles.text}>{strings.fio_address_details_screen_registered}</ZelkText>
        <ZelkText numberOfLines={3} role="heading" style={styles.name}>
          {fioName}
        </ZelkText>
        {expiration == null ? null : (
          <ZelkText style={styles.text}>{`${strings.fio_address_details_screen_expires} ${formatDate(new Date(expiration))}`}</ZelkText>
        )}
      </View>
      <MainButton label={strings.title_fio_names} marginRem={1} onPress={() => navigation.navigate(FIO_ADDRESS_LIST)} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  content: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingHorizontal: rem(1) },
  logo: { height: rem(3.25), marginBottom: rem(1), width: rem(3.25) },
  text: { textAlign: 'center' },
  name: { fontSize: rem(1.75), marginVertical: rem(0.5), textAlign: 'center' },
}))
