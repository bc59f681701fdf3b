import './platform/random'
import 'expo' // brings what import() needs
import './core-shim/context/loadCore'
import './src/startUp/startUp'
import './src/Root'
