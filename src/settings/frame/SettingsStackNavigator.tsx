import {createNativeStackNavigator} from '@react-navigation/native-stack'
import type {ReactElement} from 'react'

import {isTablet} from '#/core/device/device-info'
import type {RouteParams} from '#/core/navigation/container'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {EAppRouteName} from '#/core/navigation/routes'
import {type SettingsPane} from '#/settings/panes'
import {FlexView} from '#/ui/layout/wraps'
import {lazyScreen} from '#/ui/navigation/lazy-screen'
import {stackOptions} from '#/ui/navigation/stack-options'

import {SettingsScreenWrap} from './layout'
import {SettingsHeader} from './SettingsHeader'
import {SettingsScreen} from './SettingsScreen'
import {useAvailablePanes} from './use-available-panes'

const Stack = createNativeStackNavigator()

/** On phones, each settings page is a screen above the menu. On tablets, one screen contains the menu and the selected page. */
export default function SettingsStackNavigator() {
  const panes = useAvailablePanes()
  // `lazyScreen` returns the same component on every render, so an open page isn't remounted.
  return (
    <Stack.Navigator id={ENavigatorKey.SETTINGS} screenOptions={{...stackOptions, animation: 'slide_from_right'}}>
      <Stack.Screen name={EAppRouteName.SETTINGS} component={SettingsScreen} />
      {!isTablet() &&
        panes.map(pane => (
          <Stack.Screen key={pane.route} name={pane.route} component={lazyScreen(pane.load)} layout={createPaneLayout(pane)} />
        ))}
    </Stack.Navigator>
  )
}

interface LayoutProps {
  children: ReactElement
  route: {params?: object}
  navigation: {goBack: () => void}
}

const createPaneLayout = ({title}: SettingsPane) =>
  function PaneLayout({children, route, navigation}: LayoutProps) {
    return (
      <FlexView>
        <SettingsHeader title={title?.((route.params ?? {}) as RouteParams)} onBack={navigation.goBack} />
        <SettingsScreenWrap>{children}</SettingsScreenWrap>
      </FlexView>
    )
  }
