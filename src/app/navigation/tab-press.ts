import type {BottomTabBarProps} from '@react-navigation/bottom-tabs'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reloadModule} from '#/core/navigation/module-reloads'

import type {ModuleRouteParams} from './BottomTabNavigator'

type Navigator = Pick<BottomTabBarProps, 'state' | 'navigation'>

const reportPress = (moduleName: string) => reportEvent(EAnalyticsEvent.CLICKED_BOTTOMNAV_MODULE, {moduleName})

/** Emits `tabPress` and returns whether the screen prevented the default action, as React Navigation's own tab bar does. */
const emitTabPress = ({navigation}: Navigator, target: string | undefined) =>
  navigation.emit({type: 'tabPress', target, canPreventDefault: true}).defaultPrevented

/**
 * Opens a tab without parameters, which resets them to their initial values. Otherwise, a nested screen that was opened by an
 * earlier link would open again.
 */
const openWithInitialParameters = ({navigation}: Navigator, tabRoute: string) => navigation.navigate(tabRoute)

/** Switches to the module's tab, or reloads the module if its tab is already active. */
export function handleModulePress(navigator: Navigator, index: number) {
  const route = navigator.state.routes[index]
  if (!route) return
  const module = route.params as ModuleRouteParams
  const isDefaultPrevented = emitTabPress(navigator, route.key)
  reportPress(module.title)
  const isActive = navigator.state.index === index
  if (!isActive) {
    if (!isDefaultPrevented) openWithInitialParameters(navigator, route.name)
    return
  }
  if (module.disableReload) return
  // Card lists have no web page to reload.
  if (module.cardlists) openWithInitialParameters(navigator, route.name)
  else reloadModule(module.screenRoute, module.externalWebContentKey)
}

export function handleMorePress(navigator: Navigator, moreRoute: string) {
  const route = navigator.state.routes.find(({name}) => name === moreRoute)
  const isDefaultPrevented = emitTabPress(navigator, route?.key)
  reportPress('More')
  if (!isDefaultPrevented) navigator.navigation.navigate(moreRoute)
}
