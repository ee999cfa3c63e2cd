import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {lazy, Suspense} from 'react'

import {isScreenAModule} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {getScreen} from '#/core/navigation/screen-of'
import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {Kiosk} from './KioskScreen'

const NAVIGATOR_ID = 'Kiosk'
const Stack = createNativeStackNavigator()
const ArchiveScreen = lazy(() => import('./archive/ArchiveScreen'))

function findBookmarksStack() {
  const screen = isScreenAModule(EAppRouteName.BOOKMARKS) ? undefined : getScreen(EAppRouteName.BOOKMARKS_STACK_NAVIGATOR)
  return screen && loadedWhenDrawn(screen.load)
}

/** The kiosk, and what its header opens within the same tab. */
export default function KioskStackNavigator() {
  const BookmarksStack = findBookmarksStack()
  return (
    <Stack.Navigator
      id={NAVIGATOR_ID as never}
      screenOptions={{headerShown: false}}
      screenLayout={({children}) => <Suspense>{children}</Suspense>}
    >
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
      {BookmarksStack && <Stack.Screen name={EAppRouteName.BOOKMARKS_STACK_NAVIGATOR} component={BookmarksStack} />}
      {!isScreenAModule(EAppRouteName.ARCHIVE) && <Stack.Screen name={EAppRouteName.ARCHIVE} component={ArchiveScreen} />}
    </Stack.Navigator>
  )
}
