import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, View } from 'react-native'

import { CrossFade } from './CrossFade'
import { getWalletListSlideTutorial, setUserTutorialList } from './slideTutorial'
import { SortableWalletList } from './SortableWalletList'
import { WalletListFooter } from './WalletListFooter'
import { WalletListHeader } from './WalletListHeader'
import { WalletListSlidingTutorialModal } from './WalletListSlidingTutorialModal'
import { WiredProgressBar } from './WiredProgressBar'
import { Touchable } from '../../../ui-kit/Touchable'
import { PasswordReminderModal } from '../../components/account/PasswordReminderModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { closeSwipedRow, closeSwipedRowBeside } from '../../components/themed/SwipeRow'
import { ZelkText } from '../../components/themed/ZelkText'
import { WalletList } from '../../components/wallets/WalletList'
import { WalletListSortModal } from '../../components/wallets/WalletListSortModal'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { useSelector, useStore } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const tutorialTimes = 2

/** The home scene: all wallets and tokens of the account. */
export function WalletListScene() {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { getState } = useStore()
  const isEmpty = useSelector(({ core }) => Object.keys(core.account.currencyWallets).length === 0)
  const [searching, setSearching] = useState(false)
  const [searchText, setSearchText] = useState('')
  const [showSlidingTutorial, setShowSlidingTutorial] = useState(false)
  const [sorting, setSorting] = useState(false)

  const isInFront = useIsFocused()
  const isStillInFront = useRef(false)
  const hasGreeted = useRef(false)
  useEffect(() => {
    isStillInFront.current = isInFront
    // security alerts come first
    if (!isInFront || hasGreeted.current) return
    hasGreeted.current = true
    const { core, ui } = getState()
    const { isHere } = holdAccount(getState)
    async function showTutorial(): Promise<void> {
      const record = await getWalletListSlideTutorial(core.fileStore)
      const { walletListSlideTutorialCount = 0 } = record
      if (walletListSlideTutorialCount >= tutorialTimes || !isHere()) return
      if (!isStillInFront.current) {
        hasGreeted.current = false // a link opened a payment meanwhile: the lesson waits for the list
        return
      }
      const endTutorial = () => {
        setShowSlidingTutorial(false) // the rows may still be on their way
        closeSwipedRow()
      }
      void OverlayHost.show((bridge) => <WalletListSlidingTutorialModal bridge={bridge} />).then(endTutorial)
      setShowSlidingTutorial(true)
      await setUserTutorialList({ ...record, walletListSlideTutorialCount: walletListSlideTutorialCount + 1 }, core.fileStore)
    }
    if (ui.passwordReminder.needsPasswordCheck) void OverlayHost.show((bridge) => <PasswordReminderModal bridge={bridge} />)
    else showTutorial().catch((error: unknown) => console.log(String(error)))
  }, [getState, isInFront])

  async function handleSort(): Promise<void> {
    const choice = await OverlayHost.show<'manual' | undefined>((bridge) => <WalletListSortModal bridge={bridge} />)
    if (choice !== 'manual') return
    setSorting(true)
    setShowSlidingTutorial(false)
  }

  const header = (
    <WalletListHeader
      openSortModal={() => void handleSort()}
      searching={searching}
      searchText={searchText}
      onChangeSearchingState={setSearching}
      onChangeSearchText={setSearchText}
    />
  )
  // fades with the list below it, which would jump otherwise
  const sortTitle = (
    <SceneHeader underline withTopMargin style={styles.titleRow}>
      <ZelkText role="heading" style={styles.title}>
        {strings.title_wallets}
      </ZelkText>
      <Touchable onPress={() => setSorting(false)}>
        <ZelkText style={styles.link}>{strings.string_done_cap}</ZelkText>
      </Touchable>
    </SceneHeader>
  )
  return (
    <SceneWrapper>
      <WiredProgressBar />
      <View style={styles.list} onStartShouldSetResponderCapture={closeSwipedRowBeside}>
        <CrossFade activeKey={isEmpty ? 'spinner' : sorting ? 'sortList' : 'fullList'}>
          {{
            spinner: (
              <>
                {sorting ? sortTitle : null}
                <ActivityIndicator color={theme.primaryText} size="large" style={styles.list} />
              </>
            ),
            fullList: (
              <WalletList
                activateSearch={() => setSearching(true)}
                footer={searching ? undefined : <WalletListFooter />}
                header={header}
                searching={searching}
                searchText={searchText}
                showSlidingTutorial={showSlidingTutorial}
              />
            ),
            sortList: (
              <>
                {sortTitle}
                <SortableWalletList />
              </>
            ),
          }}
        </CrossFade>
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, rem, textLink }) => ({
  titleRow: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginRight: rem(1) },
  title: { flex: 1, fontFamily: fontFaceMedium, fontSize: rem(1.2) },
  link: { color: textLink },
  list: { flex: 1 },
}))
