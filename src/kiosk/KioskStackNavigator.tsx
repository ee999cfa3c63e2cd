import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {lazy, Suspense} from 'react'

import {isScreenAModule} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'

import {Kiosk} from './KioskScreen'

const NAVIGATOR_ID = 'Kiosk'
const Stack = createNativeStackNavigator()
const ArchiveScreen = lazy(() => import('./archive/ArchiveScreen'))

/** The kiosk, and what its header opens within the same tab. */
export default function KioskStackNavigator() {
  return (
    <Stack.Navigator
      id={NAVIGATOR_ID as never}
      screenOptions={{headerShown: false}}
      screenLayout={({children}) => <Suspense>{children}</Suspense>}
    >
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
      {!isScreenAModule(EAppRouteName.ARCHIVE) && <Stack.Screen name={EAppRouteName.ARCHIVE} component={ArchiveScreen} />}
    </Stack.Navigator>
  )
}
