import {createNativeStackNavigator} from '@react-navigation/native-stack'

import {getScreen} from '#/core/navigation/get-screen'
import {isScreenAModule} from '#/core/navigation/modules'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'
import {lazyScreen} from '#/ui/navigation/lazy-screen'
import {stackOptions} from '#/ui/navigation/stack-options'

import {Kiosk} from './KioskScreen'

const Stack = createNativeStackNavigator()

/** Returns the component for `route`. Returns undefined if this screen is in a tab of its own, which has the route `tabRoute`. */
function findScreenComponent({route, tabRoute}: Record<'route' | 'tabRoute', EAppRouteName>) {
  const hasOwnTab = isScreenAModule(tabRoute)
  const screen = hasOwnTab ? undefined : getScreen(route)
  return screen && lazyScreen(screen.load)
}

/** The stack inside the kiosk's tab: the kiosk and the screens that its header opens. */
export default function KioskStackNavigator() {
  const {ARCHIVE, BOOKMARKS, BOOKMARKS_STACK_NAVIGATOR} = EAppRouteName
  const BookmarksStack = findScreenComponent({route: BOOKMARKS_STACK_NAVIGATOR, tabRoute: BOOKMARKS})
  const Archive = findScreenComponent({route: ARCHIVE, tabRoute: ARCHIVE})
  return (
    <Stack.Navigator id={ENavigatorKey.KIOSK} screenOptions={stackOptions}>
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
      {BookmarksStack && <Stack.Screen name={BOOKMARKS_STACK_NAVIGATOR} component={BookmarksStack} />}
      {Archive && <Stack.Screen name={ARCHIVE} component={Archive} />}
    </Stack.Navigator>
  )
}
