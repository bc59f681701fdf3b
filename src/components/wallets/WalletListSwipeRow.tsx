/*
 * Wraps a wallet list row in a swipe container that hides buttons on both sides. A full swipe to
 * the right opens the request scene, one to the left the send scene, and a tap the transactions.
 * The menu is reached by a long press or by the hidden menu button. Scene changes share one path,
 * which closes the swiped row and the keyboard before dispatching. The row's ref serves to open or
 * close it from effects.
 */
import { useEffect, useRef } from 'react'
import { Keyboard } from 'react-native'

import { MenuDots } from './MenuDots'
import { useWalletMenu } from './useWalletMenu'
import { WalletListCurrencyRow } from './WalletListCurrencyRow'
import { walletScenes } from './walletScenes'
import { openWallet } from '../../actions/wallets/openWallet'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { HIDDEN_MENU_BUTTONS_WIDTH, HiddenMenuButtons } from '../themed/HiddenMenuButtons'
import type { HiddenMenuButton } from '../themed/HiddenMenuButtons'
import { closeSwipedRow, SwipeRow } from '../themed/SwipeRow'
import type { SwipeRowRef, SwipeState } from '../themed/SwipeRow'

/**
 * The shape shared by the scenes taken from walletScenes, so one function can open whichever it is
 * given.
 */
type OpenScene = (walletId: string, currencyCode: string) => void

interface Props {
  currencyCode: string
  walletId: string
  /** A row that has it opens by itself, and reports that. */
  onOpenAlone?: () => void
}

/** A wallet or token of the wallet list, with what else can be done behind it. */
export function WalletListSwipeRow({ currencyCode, walletId, onOpenAlone }: Props) {
  const dispatch = useDispatch()
  const { icon, rem } = useTheme()
  const showMenu = useWalletMenu(walletId, currencyCode)
  const row = useRef<SwipeRowRef>(null)
  const { request, send, transactions } = walletScenes

  // the list draws other wallets with the same row
  useEffect(() => row.current?.close(), [currencyCode, walletId])
  // Must stay below the closing effect: effects run in order, so on mount the row is closed first
  // and then opened. The other way round it would end up closed. A callback with a new identity
  // runs this again, so the caller should keep it stable.
  useEffect(() => {
    if (onOpenAlone == null) return
    row.current?.openLeft()
    onOpenAlone()
  }, [onOpenAlone])

  // Used by the hidden buttons and the long press alike, so the menu doesn't appear over a row
  // left open.
  function openMenu(): void {
    closeSwipedRow()
    showMenu()
  }
  // The scene is a parameter, so swipes, buttons and taps do the same clean-up and differ in
  // destination alone.
  function open(scene: OpenScene): void {
    closeSwipedRow()
    Keyboard.dismiss()
    dispatch(openWallet(walletId, currencyCode, scene))
  }

  // One object serves both sides, since the menu is offered whichever way the row is swiped.
  const menuButton: HiddenMenuButton = {
    'aria-label': strings.settings_options_title_cap,
    children: <MenuDots />,
    color: 'default',
    onPress: openMenu,
  }
  // The glyph also decides the label and colour: "send" gives the danger colour, "request" the
  // success colour. An armed button draws its glyph at 1.5 rem instead of 1, which shows that
  // letting go will act.
  const makeSceneButton = (scene: OpenScene, glyph: 'request' | 'send', isArmed: boolean): HiddenMenuButton => ({
    'aria-label': glyph === 'send' ? strings.fragment_send_subtitle : strings.fragment_request_subtitle,
    children: <Fontello color={icon} name={glyph} size={rem(isArmed ? 1.5 : 1)} />,
    color: glyph === 'send' ? 'danger' : 'success',
    onPress: () => open(scene),
  })
  // Sides and directions are opposite: a swipe to the right uncovers the left side, so
  // "armedRight" enlarges the request glyph there.
  const drawHidden = (state: SwipeState) => (
    <HiddenMenuButtons
      left={menuButton}
      leftSwipable={makeSceneButton(request, 'request', state === 'armedRight')}
      right={menuButton}
      rightSwipable={makeSceneButton(send, 'send', state === 'armedLeft')}
      state={state}
    />
  )

  // During a drag the press handlers are undefined, so a finger that ends a swipe doesn't also
  // open the transactions or the menu.
  return (
    <SwipeRow
      ref={row}
      leftDistance={rem(HIDDEN_MENU_BUTTONS_WIDTH)}
      renderHidden={drawHidden}
      rightDistance={rem(HIDDEN_MENU_BUTTONS_WIDTH)}
      onSwipeLeft={() => open(send)}
      onSwipeRight={() => open(request)}
    >
      {(state, isDragged) => (
        <WalletListCurrencyRow
          showRate
          currencyCode={currencyCode}
          gradient={state !== 'closed'}
          longPressLabel={strings.settings_options_title_cap}
          walletId={walletId}
          onLongPress={isDragged ? undefined : openMenu}
          onPress={isDragged ? undefined : () => open(transactions)}
        />
      )}
    </SwipeRow>
  )
}
