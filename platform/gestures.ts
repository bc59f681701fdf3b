// Must load before anything is drawn.
import 'react-native-gesture-handler'
