import type { StackNavigationOptions } from '@react-navigation/stack'
import type { ComponentType, ReactNode } from 'react'

import { ifLoggedIn } from './ifLoggedIn'
import { WALLET_LIST, WALLET_LIST_SCENE } from './sceneKeys'
import { withNavigation } from './withNavigation'
import { HeaderTextButton } from '../components/header/HeaderTextButton'
import { SideMenuButton } from '../components/header/SideMenuButton'
import { ZelkLogoHeader } from '../components/header/ZelkLogoHeader'
import { Fontello } from '../components/themed/Fontello'
import { strings } from '../locales/strings'
import { WalletListScene } from '../scenes/wallets/WalletListScene'

interface Scene {
  component: ComponentType<any>
  options: StackNavigationOptions
}

/** The scenes of one stack by their keys. The stack opens on the first one. */
export interface Scenes {
  [key: string]: Scene
}

export interface Tab {
  key: string
  title: string
  renderIcon: (color: string, size: number) => ReactNode
  /** Where a press on the tab leads. */
  target: string
  targetParams?: object
  scenes: Scenes
}

interface Header {
  title?: ReactNode
  left?: ReactNode
  right?: ReactNode
}

const withHeader = ({ title = null, left = null, right = null }: Header): StackNavigationOptions => ({
  headerTitle: () => title,
  headerLeft: () => left,
  headerRight: () => right,
})

const scene = (Component: ComponentType<any>, header: Header): Scene => ({
  component: withNavigation(ifLoggedIn(Component)),
  options: withHeader(header),
})

const help = <HeaderTextButton type="help" />
const menu = <SideMenuButton />

/** The stacks of the bottom tabs. A new scene is a line in its stack, a new tab a record in this list. */
export const tabs: Tab[] = [
  {
    key: WALLET_LIST,
    title: strings.title_wallets,
    renderIcon: (color, size) => <Fontello aria-hidden color={color} name="wallet-1" size={size} />,
    target: WALLET_LIST_SCENE,
    scenes: {
      [WALLET_LIST_SCENE]: scene(WalletListScene, { title: <ZelkLogoHeader />, left: help, right: menu }),
    },
  },
]

/** The stacks that cover the tabs while they are open, by their keys. */
export const stacksBesideTabs: { [key: string]: Scenes } = {}
