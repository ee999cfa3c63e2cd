import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {useState} from 'react'

import {hasTabNavigator} from '#/core/navigation/modules'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'
import {stackOptions} from '#/ui/navigation/stack-options'
import {useTokens} from '#/ui/theme/theme-context'

import {BottomTabNavigator} from './BottomTabNavigator'
import {getInitialRoute} from './initial-route'
import {fullScreenRoutes, getScreenComponent} from './screens'

const Stack = createNativeStackNavigator()

export function MainStackNavigator() {
  const tokens = useTokens()
  // Computed only on the first render, because the initial route must not change with the state.
  const [initialRoute] = useState(getInitialRoute)
  return (
    <Stack.Navigator
      id={ENavigatorKey.MAIN}
      initialRouteName={initialRoute}
      screenOptions={{
        ...stackOptions,
        animation: 'slide_from_right',
        contentStyle: {flex: 1, backgroundColor: tokens.ColorBackgroundLayer1},
      }}
    >
      {hasTabNavigator && <Stack.Screen name={EAppRouteName.TAB_NAVIGATOR} component={BottomTabNavigator} />}
      {fullScreenRoutes.map(([route, {getId, initialParams, options}]) => (
        <Stack.Screen
          key={route}
          name={route}
          component={getScreenComponent(route)}
          getId={({params}) => getId?.((params ?? {}) as Record<string, unknown>)}
          initialParams={initialParams}
          options={options}
        />
      ))}
    </Stack.Navigator>
  )
}
