import { useEffect, useRef, useState } from 'react'
import { Platform, View } from 'react-native'

import { QrPeephole } from './QrPeephole'
import { useLayout } from './useLayout'
import { readCodes } from '../../../platform/barcodes'
import { links } from '../../../platform/links'
import { pickPhoto } from '../../../platform/pickPhoto'
import { useWindowFrame } from '../../../platform/windowFrame'
import { late } from '../../../ui-kit/late'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../ui-kit/overlay/OverlayModal'
import { requestPermission } from '../../actions/permissions/requestPermission'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { IconLabelButton } from '../themed/IconLabelButton'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { OverlayHost } from '../themed/OverlayHost'
import { SceneHeader } from '../themed/SceneHeader'
import { showError, showWarning } from '../themed/showError'
import { TextInputModal } from '../themed/TextInputModal'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  bridge: OverlayBridge<string | undefined>
  title: string
  /** Offers the codes of the photo library. */
  isAlbum?: boolean
  isFlash?: boolean
  /** Offers to type a private key. */
  isTextInput?: boolean
}

const CodeCamera = late(
  async () => (await import('../../../platform/CodeCamera')).CodeCamera,
  () => null,
)

/** Resolves the text of the first QR code that the camera sees, or nothing. */
export function ScanModal({ bridge, title, isAlbum = true, isFlash = true, isTextInput = false }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  const camera = useSelector((state) => state.permissions.camera)
  const { scanEnabled, torchEnabled } = useSelector((state) => state.ui.scenes.scan)
  const [isAsking, setIsAsking] = useState(true)
  const window = useWindowFrame()
  const isLandscape = window.width > window.height
  const [area, handleArea] = useLayout()
  const [header, handleHeader] = useLayout()
  const [space, handleSpace] = useLayout()
  const holeSize = Math.round((Math.min(space.width, space.height) * 2) / 3)

  async function askForCamera() {
    const status = await requestPermission('camera').finally(() => setIsAsking(false))
    if (status != null) dispatch({ type: 'PERMISSIONS/UPDATE', data: { camera: status } })
  }
  useEffect(() => {
    dispatch({ type: 'ENABLE_SCAN' })
    askForCamera().catch(showError)
    return () => void dispatch({ type: 'DISABLE_SCAN' })
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each opening
  }, [])

  /** Whoever has allowed it may have no camera at hand. */
  function handleCameraError(error: Error) {
    dispatch({ type: 'PERMISSIONS/UPDATE', data: { camera: 'unavailable' } })
    showError(error)
  }
  const handleCancel = () => bridge.resolve(undefined)
  async function scanPhoto() {
    const uri = await pickPhoto()
    if (uri == null) return
    const [code] = await readCodes(uri)
    if (code == null) showWarning(strings.scan_camera_missing_qrcode)
    else bridge.resolve(code)
  }
  const isPicking = useRef(false) // an iPhone's camera goes on behind the photos, and while one is read
  async function handleAlbum() {
    isPicking.current = true
    await scanPhoto().finally(() => (isPicking.current = false))
  }
  async function enterText() {
    const text = await OverlayHost.show<string | undefined>((inputBridge) => (
      <TextInputModal
        autoCapitalize="none"
        autoCorrect={false}
        bridge={inputBridge}
        inputLabel={strings.scan_private_key_modal_label}
        title={strings.scan_private_key_modal_title}
      />
    ))
    if (text != null) bridge.resolve(text)
  }

  const albumButton = <IconLabelButton icon="albums-outline" label={strings.fragment_send_album} onPress={handleAlbum} />
  const enterButton = isTextInput ? <IconLabelButton icon="pencil-outline" label={strings.enter_as_in_enter_address_with_keyboard} onPress={enterText} /> : null
  const scanner = (
    <>
      <View style={styles.area} onLayout={handleArea}>
        <CodeCamera torch={torchEnabled} onError={handleCameraError} onScan={(code) => isPicking.current || bridge.resolve(code)} />
        <QrPeephole
          height={area.height}
          holeSize={holeSize}
          holeX={(space.width - holeSize) / 2}
          holeY={header.y + header.height + (space.height - holeSize) / 2}
          width={area.width}
        />
      </View>
      <View style={styles.header} onLayout={handleHeader}>
        <SceneHeader underline withTopMargin title={title} />
      </View>
      <View style={[styles.inner, isLandscape && styles.innerLandscape]}>
        <View style={styles.space} onLayout={handleSpace} />
        <View style={[styles.buttons, isLandscape && styles.buttonsLandscape]}>
          {isFlash ? (
            <IconLabelButton icon="flash-outline" label={strings.fragment_send_flash} onPress={() => dispatch({ type: 'TOGGLE_ENABLE_TORCH' })} />
          ) : null}
          {isAlbum ? albumButton : null}
          {enterButton}
        </View>
      </View>
    </>
  )
  const refusal = (
    <View style={styles.refusal}>
      <ZelkText numberOfLines={0} style={styles.refusalText}>
        {strings.scan_camera_permission_denied}
      </ZelkText>
      {/* a browser has no settings to open, but the user may have changed its mind */}
      <MainButton label={strings.open_settings} marginRem={1} onPress={Platform.OS === 'web' ? askForCamera : links.openSettings} />
      {/* the ways without a camera: a picture is always one */}
      <View style={styles.otherWays}>
        {albumButton}
        {enterButton}
      </View>
    </View>
  )
  const isAllowed = camera === 'granted' || camera === 'limited'
  return (
    <OverlayModal
      fill
      backgroundColor={theme.modal}
      borderRadius={theme.rem(1)}
      bridge={bridge}
      label={title}
      margin={[theme.rem(3), 0, 0]}
      maxWidth={window.width}
      overflow="hidden"
      onCancel={handleCancel}
    >
      <View style={styles.content}>
        {scanEnabled && isAllowed ? scanner : null}
        {scanEnabled && !isAllowed && !isAsking ? refusal : null}
      </View>
      <View style={styles.arrow}>
        <ModalCloseArrow onPress={handleCancel} />
      </View>
    </OverlayModal>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  content: { flex: 1 },
  area: { bottom: -rem(3.25), left: 0, position: 'absolute', right: 0, top: 0 },
  header: { marginTop: rem(1) },
  inner: { flex: 1 },
  innerLandscape: { flexDirection: 'row' },
  space: { flex: 2 },
  buttons: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'space-evenly' },
  buttonsLandscape: { flexDirection: 'column-reverse' },
  refusal: { flex: 1, justifyContent: 'center', padding: rem(1) },
  otherWays: { flexDirection: 'row', justifyContent: 'space-evenly' },
  refusalText: { textAlign: 'center' },
  arrow: { height: rem(3.25), paddingBottom: rem(1) },
}))
