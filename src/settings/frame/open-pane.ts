import type {NavigationProp, ParamListBase} from '@react-navigation/native'

import {isTablet} from '#/core/device/device-info'
import type {RouteParams} from '#/core/navigation/container'
import {isScreenAModule} from '#/core/navigation/modules'
import {isOnTabs, navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

export type SettingsNavigation = Pick<NavigationProp<ParamListBase>, 'navigate'>

/** Opens a settings page from the settings menu or from another settings page. */
export const openSettingsScreen = (navigation: SettingsNavigation, screen: string, params?: RouteParams) =>
  navigation.navigate(screen, params)

/** Opens a settings page from any other screen. The back button then leads to the settings menu. */
export function openSettingsPane(screen: string, params?: RouteParams) {
  const pane = {screen, params, initial: false}
  // On tablets, the pages are displayed inside the settings screen, beside the menu.
  const nestedPane = isTablet() ? {screen: EAppRouteName.SETTINGS, params: pane} : pane
  const settingsRoute = EAppRouteName.SETTINGS_STACK_NAVIGATOR
  // The modules of a newspaper are its main screens, which are displayed in tabs.
  const areSettingsInTab = isScreenAModule(EAppRouteName.SETTINGS)
  if (isOnTabs() && areSettingsInTab) {
    navigate(EAppRouteName.TAB_NAVIGATOR, {screen: settingsRoute, params: nestedPane})
  } else {
    // If another screen covers the tabs, the settings open above it.
    navigate(settingsRoute, nestedPane)
  }
}

/** Returns the name of the menu entry that is selected while this settings page is open. */
export function activeSettingsMenuName({name, params}: {name: string; params?: object}) {
  const {activeName, type} = (params ?? {}) as {activeName?: string; type?: string}
  return activeName ?? type ?? name
}
