import './platform/random'
// Brings what import() needs.
import { registerRootComponent } from 'expo'

import './core-shim/context/loadCore'
import './src/startUp/startUp'
import { loadFonts } from './platform/fonts'
import { Root } from './src/Root'

loadFonts()
registerRootComponent(Root)
