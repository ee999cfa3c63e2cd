import {createNativeStackNavigator} from '@react-navigation/native-stack'

import {getScreen} from '#/core/navigation/get-screen'
import {isScreenAModule} from '#/core/navigation/modules'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'
import {lazyScreen} from '#/ui/navigation/lazy-screen'
import {stackOptions} from '#/ui/navigation/stack-options'

import {Kiosk} from './KioskScreen'

const Stack = createNativeStackNavigator()

/** Returns the component for a screen of this stack, or undefined if that screen has its own tab. */
function findScreenComponent(module: EAppRouteName, route = module) {
  const screen = isScreenAModule(module) ? undefined : getScreen(route)
  return screen && lazyScreen(screen.load)
}

/** The stack inside the kiosk's tab: the kiosk and the screens that its header opens. */
export default function KioskStackNavigator() {
  const BookmarksStack = findScreenComponent(EAppRouteName.BOOKMARKS, EAppRouteName.BOOKMARKS_STACK_NAVIGATOR)
  const Archive = findScreenComponent(EAppRouteName.ARCHIVE)
  return (
    <Stack.Navigator id={ENavigatorKey.KIOSK} screenOptions={stackOptions}>
      <Stack.Screen name={EAppRouteName.KIOSK} component={Kiosk} />
      {BookmarksStack && <Stack.Screen name={EAppRouteName.BOOKMARKS_STACK_NAVIGATOR} component={BookmarksStack} />}
      {Archive && <Stack.Screen name={EAppRouteName.ARCHIVE} component={Archive} />}
    </Stack.Navigator>
  )
}
