import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {useState} from 'react'

import {hasTabNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {useTokens} from '#/ui/theme/theme-context'

import {BottomTabNavigator} from './BottomTabNavigator'
import {getInitialRoute} from './initial-route'
import {ENavigatorKey} from './navigator-ids'
import {getScreenId, getScreenOptions, isRegistered, screenOf} from './screens'

const Stack = createNativeStackNavigator()

/** Everything that covers the whole screen, besides the first route. */
const routes = [
  EAppRouteName.ARTICLE_VIEWER,
  EAppRouteName.SINGLE_ARTICLE_VIEWER,
  EAppRouteName.ONBOARDING_NAVIGATOR,
  ...(hasTabNavigator ? [] : [EAppRouteName.KIOSK_STACK_NAVIGATOR]),
  EAppRouteName.SETTINGS_STACK_NAVIGATOR,
  EAppRouteName.LOGIN,
  EAppRouteName.VIEWER,
  EAppRouteName.WEBVIEW,
  EAppRouteName.EXTERNAL_WEB_CONTENT,
  EAppRouteName.SECTIONS,
  EAppRouteName.CARD_CONTENT_WEBVIEW,
  EAppRouteName.SUB_CARDLISTS,
  EAppRouteName.SEARCH,
].filter(isRegistered)

const initialParams: Partial<Record<EAppRouteName, object>> = {
  [EAppRouteName.ONBOARDING_NAVIGATOR]: {currentIndex: 0, onboardingType: 'default'},
}

export function MainStackNavigator() {
  const tokens = useTokens()
  // Later changes of the state don't move the reader.
  const [initialRoute] = useState(getInitialRoute)
  return (
    <Stack.Navigator
      id={ENavigatorKey.MAIN as never}
      initialRouteName={initialRoute}
      screenOptions={{
        headerShown: false,
        animation: 'slide_from_right',
        contentStyle: {flex: 1, backgroundColor: tokens.ColorBackgroundLayer1},
      }}
    >
      {hasTabNavigator && <Stack.Screen name={EAppRouteName.TAB_NAVIGATOR} component={BottomTabNavigator} />}
      {routes.map(route => (
        <Stack.Screen
          key={route}
          name={route}
          component={screenOf(route)}
          getId={({params}) => getScreenId(route)?.((params ?? {}) as Record<string, unknown>)}
          initialParams={initialParams[route]}
          options={{gestureEnabled: route !== EAppRouteName.ONBOARDING_NAVIGATOR, ...getScreenOptions(route)}}
        />
      ))}
    </Stack.Navigator>
  )
}
