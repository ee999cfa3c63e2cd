import {createStackNavigator} from '@react-navigation/stack'

import {EAppRouteName, ENavigatorKey} from '#/core/vocabularies'

import {Kiosk} from './KioskScreen'

const Stack = createStackNavigator()

/** The kiosk, and what its header opens within the same tab. */
export default function KioskStackNavigator() {
  return (
    <Stack.Navigator id={ENavigatorKey.KIOSK as never} screenOptions={{headerShown: false}}>
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
    </Stack.Navigator>
  )
}
