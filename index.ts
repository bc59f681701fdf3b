import './platform/random'
import './core-shim/context/loadCore'
import './src/startUp/startUp'

import { registerRootComponent } from 'expo'

import { loadFonts } from './platform/fonts'
import { Root } from './src/Root'

loadFonts()
registerRootComponent(Root)
