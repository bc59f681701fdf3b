import { useIsFocused } from '@react-navigation/native'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { useEffect, useEffectEvent } from 'react'
import type { ComponentType } from 'react'

import type { SceneRoute } from './Actions'
import { ifLoggedIn } from './ifLoggedIn'
import type { SceneKey } from './sceneParams'
import type { SceneLine } from './scenes'
import { withNavigation } from './withNavigation'
import type { SceneProps } from './withNavigation'
import { late } from '../../ui-kit/late'
import { HeaderTitle } from '../components/header/HeaderTitle'
import { LoadingScene } from '../components/themed/LoadingScene'
import { useDispatch } from '../state/hooks'

type ScreenRoute = { params?: object }
const readParams = (route: ScreenRoute) => (route.params as SceneRoute<any> | undefined)?.route.params

function withActions<K extends SceneKey>(Scene: ComponentType<SceneProps<K>>, { onEnter, onExit }: SceneLine<K>) {
  return function SceneWithActions(props: SceneProps<K>) {
    const dispatch = useDispatch()
    const isInFront = useIsFocused()
    const enter = useEffectEvent(() => onEnter?.(dispatch, props.route.params))
    const exit = useEffectEvent(() => onExit?.(dispatch, props.route.params))
    useEffect(() => {
      if (!isInFront) return
      void enter()
      return () => void exit()
    }, [isInFront])
    return <Scene {...props} />
  }
}

/** What the router needs to know of a scene. */
export function makeScreen<K extends SceneKey>(name: K, line: SceneLine<K>) {
  const { defaultParams, hasHeader = true, isGuarded = true, left, onBack, onEnter, onExit, right, title, transition } = line
  let Scene = 'component' in line ? line.component : late(line.load, LoadingScene as ComponentType<SceneProps<K>>)
  if (isGuarded) Scene = ifLoggedIn(Scene)
  if (onEnter != null || onExit != null) Scene = withActions(Scene, line)
  return {
    component: withNavigation(Scene),
    initialParams: { route: { name, params: defaultParams } },
    options: ({ route }: { route: ScreenRoute }): StackNavigationOptions => {
      const content = typeof title === 'function' ? title(readParams(route)) : title
      return {
        headerShown: hasHeader,
        headerTitle: () => (typeof content === 'string' ? <HeaderTitle title={content} /> : content),
        headerLeft: () => left,
        headerRight: () => right,
        gestureEnabled: onBack == null ? undefined : false,
        ...transition,
      }
    },
  }
}
