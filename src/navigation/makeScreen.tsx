/*
 * Turns a scene's table line into the props of a stack screen. The scene is wrapped in layers,
 * each of which adds one rule: leaving when its wallet goes, waiting for the login, running enter
 * and exit actions, and receiving navigation props. Around these, `Successor` delays a scene that
 * replaces another, and `CoveredView` puts a scene out of reach while it isn't focused.
 * `Successor` and the screen options both read the abrupt mark that `Actions` sets before it
 * changes the routes.
 */
import { useIsFocused } from '@react-navigation/native'
import { Header } from '@react-navigation/stack'
import type { StackHeaderProps, StackNavigationOptions } from '@react-navigation/stack'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ComponentType, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { endAbrupt, isAbrupt } from './Actions'
import { ifLoggedIn } from './ifLoggedIn'
import type { SceneRoute } from './openScenes'
import type { SceneKey } from './sceneParams'
import type { SceneLine } from './scenes'
import { withNavigation } from './withNavigation'
import type { SceneProps } from './withNavigation'
import { late } from '../../ui-kit/late'
import { PressShield } from '../../ui-kit/PressShield'
import { useOutOfReach } from '../../ui-kit/useOutOfReach'
import { HeaderTitle } from '../components/header/HeaderTitle'
import { LoadingScene } from '../components/themed/LoadingScene'
import { useDispatch, useSelector } from '../state/hooks'
import type { RootState } from '../state/rootReducer'

interface Route {
  key: string
  params?: object
}

function withActions<K extends SceneKey>(Scene: ComponentType<SceneProps<K>>, { onEnter, onExit }: SceneLine<K>) {
  return function SceneWithActions(props: SceneProps<K>) {
    const dispatch = useDispatch()
    const isInFront = useIsFocused()
    // Effect events read the latest params without being dependencies, so a change of params alone
    // doesn't run exit and enter again.
    const enter = useEffectEvent(() => onEnter?.(dispatch, props.route.params))
    const exit = useEffectEvent(() => onExit?.(dispatch, props.route.params))
    // Follows focus, not mounting: a scene that gets covered exits, and enters again when it is
    // uncovered. Unmounting in front exits too.
    useEffect(() => {
      if (!isInFront) return
      void enter()
      return () => void exit()
    }, [isInFront])
    return <Scene {...props} />
  }
}

/** What users call archived, the core may call deleted. */
const isArchived = ({ core, ui }: RootState, walletId: string): boolean =>
  ui.wallets.archivedWalletIds.includes(walletId) || core.account.allKeys?.find(({ id }) => id === walletId)?.deleted === true

function withWallet<K extends SceneKey>(Scene: ComponentType<SceneProps<K>>, { getWalletId }: SceneLine<K>) {
  return function SceneOfWallet(props: SceneProps<K>) {
    const walletId = useSelector((state) => getWalletId?.(state, props.route.params))
    const leave = useEffectEvent(() => props.navigation.leave())
    // Remembers the wallet on show apart from the selected one. If A is archived and the selection
    // moves to B, `shownId` stays A, `isGone` turns true and the scene leaves. If B is picked
    // while A still exists, the scene follows to B.
    const [shownId, setShownId] = useState(walletId)
    const isGone = useSelector((state) => shownId != null && isArchived(state, shownId))
    // another wallet is selected as soon as the selected one goes
    if (walletId !== shownId && !isGone) setShownId(walletId)
    useEffect(() => {
      if (isGone) leave()
    }, [isGone])
    return isGone ? <LoadingScene /> : <Scene {...props} />
  }
}

/** A browser keeps covered scenes laid out, so a keyboard has to pass over them. */
export function CoveredView({ children, isHeader = false }: { children: ReactNode; isHeader?: boolean }) {
  const isInFront = useIsFocused()
  const view = useOutOfReach(!isInFront)
  return (
    <View ref={view} style={isHeader ? undefined : styles.scene}>
      {children}
      <PressShield isInFront={isInFront} />
    </View>
  )
}

/** A scene that comes in place of another one begins when that has ended, clean-up included. */
function Successor({ children, sceneKey }: { children: ReactNode; sceneKey: string }) {
  // Read once, on mounting, so the mark can be cleared below without changing this answer. Scenes
  // without the mark draw their children at once.
  const [isWaiting, setWaiting] = useState(() => isAbrupt(sceneKey))
  useEffect(() => {
    endAbrupt(sceneKey)
    queueMicrotask(() => setWaiting(false)) // the clean-ups are over by now
  }, [sceneKey])
  return isWaiting ? null : children
}

/** What the router needs to know of a scene. */
export function makeScreen<K extends SceneKey>(name: K, line: SceneLine<K>) {
  const { defaultParams, hasHeader = true, isGuarded = true, left, onBack, onEnter, onExit, right, title, transition } = line
  // The order of the layers matters. The wallet check sits inside `ifLoggedIn`, so on guarded
  // scenes it runs only once the login status is set; the actions sit outside, so `onEnter`
  // doesn't wait for it.
  let Scene = 'component' in line ? line.component : late(line.load, LoadingScene as ComponentType<SceneProps<K>>)
  if (line.getWalletId != null) Scene = withWallet(Scene, line)
  if (isGuarded) Scene = ifLoggedIn(Scene)
  if (onEnter != null || onExit != null) Scene = withActions(Scene, line)
  // Made once per call, not in `children`, where each redraw would create a new component type and
  // remount the scene.
  const Content = withNavigation(Scene)
  return {
    name,
    children: (props: { navigation: any; route: Route & { name: string } }) => (
      <CoveredView>
        <Successor sceneKey={props.route.key}>
          <Content {...props} />
        </Successor>
      </CoveredView>
    ),
    initialParams: { route: { name, params: defaultParams } },
    // Scene params are nested: the router's `route.params` holds a `route` with its own `params`,
    // as in `initialParams`, and a title function gets the inner ones.
    options: ({ route }: { route: Route }): StackNavigationOptions => {
      const content = typeof title === 'function' ? title((route.params as SceneRoute<any>).route.params) : title
      // Later entries win: `transition` may override the gesture rule, and an abrupt scene drops
      // its animation whatever `transition` says. A scene with `onBack` turns the swipe off by
      // default, since a swipe would close it past that rule.
      return {
        // The header is drawn outside the scene's own view, so it needs a cover of its own.
        header: (props: StackHeaderProps) => (
          <CoveredView isHeader>
            <Header {...props} />
          </CoveredView>
        ),
        headerShown: hasHeader,
        headerTitle: () => (typeof content === 'string' ? <HeaderTitle title={content} /> : content),
        headerLeft: () => left,
        headerRight: () => right,
        gestureEnabled: onBack == null ? undefined : false,
        ...transition,
        ...(isAbrupt(route.key) ? { animation: 'none' } : undefined),
      }
    },
  }
}

const styles = StyleSheet.create({ scene: { flex: 1 } })
