import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createDrawerNavigator } from '@react-navigation/drawer'
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { registerRootComponent } from 'expo'
import { Text } from 'react-native'

// As many navigators as the app has, and one text: the measure for the app's own start.
const Stack = createStackNavigator()
const Drawer = createDrawerNavigator()
const Tabs = createBottomTabNavigator()

const Scene = () => <Text>Hello</Text>
const TabScenes = () => (
  <Tabs.Navigator>
    <Tabs.Screen component={Scene} name="scene" />
  </Tabs.Navigator>
)
const DrawerScenes = () => (
  <Drawer.Navigator>
    <Drawer.Screen component={TabScenes} name="tabs" />
  </Drawer.Navigator>
)

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen component={DrawerScenes} name="drawer" />
    </Stack.Navigator>
  </NavigationContainer>
))
