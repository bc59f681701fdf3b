import './platform/random' // first: whatever follows may want random bytes
import 'expo' // brings what import() needs
import './core-shim/context/loadCore' // early: its download runs beside everything else
import './src/startUp/startUp'
import './src/Root'
