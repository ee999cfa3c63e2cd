import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  TabRouter,
  type TabNavigationState,
  useNavigationBuilder,
} from '@react-navigation/native'
import {Fragment} from 'react'

import {config} from '#/core/config/config'
import {EAppRouteName} from '#/core/navigation/routes'
import {SettingsMenu} from '#/settings/menu/SettingsMenu'
import {lazyScreen} from '#/ui/navigation/lazy-screen'

import {MenuAndPane} from './layout'
import {activeSettingsMenuName} from './open-pane'
import {useAvailablePanes} from './use-available-panes'

function defaultSettingsPane() {
  if (!config.authenticationLess) return EAppRouteName.ACCOUNT_SETTINGS
  if (config.brandproduct.multiTitleApp) return EAppRouteName.BRANDPRODUCT_SETTINGS
  return config.region.multiRegionApp ? EAppRouteName.REGION_SETTINGS : EAppRouteName.DISPLAY_SETTINGS
}

type Options = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  TabNavigationState<ParamListBase>,
  object,
  Record<never, never>,
  unknown
>

/** The settings on tablets: the menu, and the selected page beside it. */
function TabletSettings(options: Options) {
  const {state, descriptors, NavigationContent} = useNavigationBuilder(TabRouter, {...options, backBehavior: 'none'})
  const route = state.routes[state.index]!
  const {navigation, render} = descriptors[route.key]!
  return (
    <NavigationContent>
      <MenuAndPane
        menu={<SettingsMenu activeScreenName={activeSettingsMenuName(route)} navigation={navigation} />}
        pane={<Fragment key={route.key}>{render()}</Fragment>}
      />
    </NavigationContent>
  )
}

const Panes = createNavigatorFactory(TabletSettings)()

export const SettingsPanesNavigator = () => (
  <Panes.Navigator initialRouteName={defaultSettingsPane()}>
    {useAvailablePanes().map(({route, load}) => (
      <Panes.Screen key={route} name={route} component={lazyScreen(load)} />
    ))}
  </Panes.Navigator>
)
