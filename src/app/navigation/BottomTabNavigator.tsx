import {createBottomTabNavigator} from '@react-navigation/bottom-tabs'
import type {NavigationState} from '@react-navigation/native'
import {Platform, type ViewStyle} from 'react-native'

import {Discovery as NewFeatureModals} from '#/app/discovery/Discovery'
import {config} from '#/core/config/config'
import type {AppModuleConfig} from '#/core/config/groups/navigation'
import {getTabRoute} from '#/core/navigation/modules'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'
import {TabNavigatorContext} from '#/ui/navigation/tab-navigator-context'
import {useTokens} from '#/ui/theme/theme-context'

import {BottomMenuBar} from './BottomMenuBar'
import {MoreScreen} from './MoreScreen'
import {getScreenComponent} from './screens'

const Tab = createBottomTabNavigator()

/** Initial parameters of a tab's screen: the module's configuration, with the route name that the navigator uses. */
export type ModuleRouteParams = AppModuleConfig & {moduleKey?: string; rootScreenName: string}

function getRouteParams(module: AppModuleConfig): ModuleRouteParams {
  const screenRoute = getTabRoute(module.screenRoute) as EAppRouteName
  return {...module, screenRoute, moduleKey: module.externalWebContentKey, rootScreenName: screenRoute}
}

const {defaultNavigationItem} = config.bottomMenuBar
const initialTab = defaultNavigationItem && getTabRoute(defaultNavigationItem)

const tabs = config.modules.map(module => ({module, route: getTabRoute(module.screenRoute), params: getRouteParams(module)}))

/** On the web, inactive tabs stay mounted below the active one and could still get the keyboard focus. */
const unfocusableStyle = Platform.select({web: {visibility: 'hidden'} as ViewStyle})

const isActiveTab = ({routes, index}: NavigationState, routeKey: string) => routes[index]?.key === routeKey

/** One tab for each module (main screen) of the app. The "More" tab lists the modules that don't fit into the bar. */
export function BottomTabNavigator() {
  const tokens = useTokens()
  return (
    <TabNavigatorContext value>
      <Tab.Navigator
        id={ENavigatorKey.TAB}
        initialRouteName={initialTab}
        backBehavior="firstRoute"
        screenOptions={({navigation, route}) => ({
          headerShown: false,
          sceneStyle: [
            {backgroundColor: tokens.ColorBackgroundLayer1},
            !isActiveTab(navigation.getState(), route.key) && unfocusableStyle,
          ],
        })}
        tabBar={props => <BottomMenuBar {...props} />}
      >
        {tabs.map(({module, route, params}) => (
          <Tab.Screen
            key={route}
            name={route}
            component={getScreenComponent(route)}
            initialParams={params}
            options={{title: module.title}}
          />
        ))}
        <Tab.Screen name={EAppRouteName.MORE} component={MoreScreen} />
      </Tab.Navigator>
      <NewFeatureModals />
    </TabNavigatorContext>
  )
}
