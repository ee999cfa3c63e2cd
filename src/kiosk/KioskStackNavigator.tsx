import {createStackNavigator} from '@react-navigation/stack'

import {EAppRouteName} from '#/core/vocabularies'

import {Kiosk} from './KioskScreen'

const NAVIGATOR_ID = 'Kiosk'
const Stack = createStackNavigator()

/** The kiosk, and what its header opens within the same tab. */
export default function KioskStackNavigator() {
  return (
    <Stack.Navigator id={NAVIGATOR_ID as never} screenOptions={{headerShown: false}}>
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
    </Stack.Navigator>
  )
}
