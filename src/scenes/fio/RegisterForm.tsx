import { useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'

import type { useNameCheck } from './useNameCheck'
import type { useOwnerWallet } from './useOwnerWallet'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FormError } from '../../components/fio/FormError'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  title: string
  logo: ReactNode
  /** What the user should know first. */
  texts: ReactNode
  name: string
  nameTitle: string
  nameLabel: string
  placeholder?: string
  checkingText: string
  check: ReturnType<typeof useNameCheck>
  owner: ReturnType<typeof useOwnerWallet>
  /** Stands below the name. */
  children?: ReactNode
  footer?: ReactNode
  onChangeName: (name: string) => void
  onNext: (owner: ZelkCurrencyWallet) => void
}

/** Where a new FIO name is chosen, and the wallet that will own it. */
export function RegisterForm(props: Props) {
  const { title, logo, texts, name, nameTitle, nameLabel, placeholder = '', checkingText, check, owner, children, footer, onChangeName, onNext } = props
  const styles = getStyles(useTheme())
  const isConnected = useSelector((state) => state.network.isConnected)
  const fioWallets = useSelector((state) => state.ui.wallets.fioWallets)
  const scroll = useRef<ScrollView>(null)
  const [fieldPos, setFieldPos] = useState(0)
  const [height, setHeight] = useState(0)
  const { answer, isChecking } = check

  async function handleNamePress() {
    scroll.current?.scrollTo({ y: fieldPos, animated: true })
    const text = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal autoCapitalize="none" autoCorrect={false} bridge={bridge} initialValue={name} inputLabel={nameLabel} title={nameTitle} />
    ))
    if (text?.trim()) onChangeName(text.trim().toLowerCase())
  }
  function handleNextButton() {
    if (!isConnected) showError(strings.fio_network_alert_text)
    else if (owner.wallet == null) showError(strings.create_wallet_failed_message)
    else onNext(owner.wallet)
  }

  const message = answer?.error ?? (isConnected ? undefined : strings.fio_address_register_screen_cant_check)
  return (
    <SceneWrapper>
      <SceneHeader style={styles.header} title={title}>
        {logo}
      </SceneHeader>
      {/* as high as it takes for the tiles to come to the top */}
      <ScrollView ref={scroll} contentContainerStyle={{ minHeight: fieldPos + height }} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        <View style={styles.texts} onLayout={({ nativeEvent }) => setFieldPos(nativeEvent.layout.height)}>
          {texts}
        </View>
        <View>
          <Tile title={nameTitle} type="editable" onPress={() => void handleNamePress()}>
            <ZelkText style={name === '' && styles.muted}>
              {name || placeholder}
              {isChecking ? <ZelkText style={styles.muted}>{` (${checkingText})`}</ZelkText> : null}
            </ZelkText>
          </Tile>
          {children}
          <FormError isVisible={name !== '' && message != null}>{message}</FormError>
          {fioWallets.length > 1 ? (
            <Tile
              body={owner.wallet?.name ?? strings.fio_address_register_no_wallet_name}
              title={strings.title_fio_connect_to_wallet}
              type="touchable"
              onPress={() => void owner.pick()}
            />
          ) : null}
        </View>
        {name !== '' && answer != null && answer.error == null ? (
          <MainButton busy={owner.isLoading} label={strings.string_next_capitalized} marginRem={[2, 1, 0]} type="secondary" onPress={handleNextButton} />
        ) : null}
        {footer}
      </ScrollView>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ deactivatedText, rem }) => ({
  header: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginRight: rem(1), paddingBottom: 0 },
  texts: { paddingBottom: rem(0.5) },
  muted: { color: deactivatedText },
}))
