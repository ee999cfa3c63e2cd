import {createNativeStackNavigator} from '@react-navigation/native-stack'

import {getScreen} from '#/core/navigation/get-screen'
import {isScreenAModule} from '#/core/navigation/modules'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'
import {lazyScreen} from '#/ui/navigation/lazy-screen'
import {stackOptions} from '#/ui/navigation/stack-options'

import {Kiosk} from './KioskScreen'

const Stack = createNativeStackNavigator()

/** Returns undefined if the app doesn't contain this screen. */
function findScreenComponent(route: EAppRouteName) {
  const screen = getScreen(route)
  return screen && lazyScreen(screen.load)
}

/** The stack inside the kiosk's tab: the kiosk and the screens that its header opens. */
export default function KioskStackNavigator() {
  const {ARCHIVE, BOOKMARKS, BOOKMARKS_STACK_NAVIGATOR} = EAppRouteName
  // Screens that have a tab of their own aren't part of this stack.
  const BookmarksStack = isScreenAModule(BOOKMARKS) ? undefined : findScreenComponent(BOOKMARKS_STACK_NAVIGATOR)
  const Archive = isScreenAModule(ARCHIVE) ? undefined : findScreenComponent(ARCHIVE)
  return (
    <Stack.Navigator id={ENavigatorKey.KIOSK} screenOptions={stackOptions}>
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
      {BookmarksStack && <Stack.Screen name={BOOKMARKS_STACK_NAVIGATOR} component={BookmarksStack} />}
      {Archive && <Stack.Screen name={ARCHIVE} component={Archive} />}
    </Stack.Navigator>
  )
}
