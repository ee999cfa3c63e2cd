import type {BottomTabBarProps} from '@react-navigation/bottom-tabs'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reloadModule} from '#/core/navigation/module-reloads'

import type {ModuleRouteParams} from './BottomTabNavigator'

type Navigator = Pick<BottomTabBarProps, 'state' | 'navigation'>

const reportPress = (moduleName: string) => reportEvent(EAnalyticsEvent.CLICKED_BOTTOMNAV_MODULE, {moduleName})

/** Emits `tabPress` before navigating, so that the screen can prevent the default action. */
const isPrevented = ({navigation}: Navigator, target: string | undefined) =>
  navigation.emit({type: 'tabPress', target, canPreventDefault: true}).defaultPrevented

/** Opens the module, or reloads it if it is already active. */
export function pressModule(navigator: Navigator, position: number) {
  const route = navigator.state.routes[position]
  if (!route) return
  const module = route.params as ModuleRouteParams
  const prevented = isPrevented(navigator, route.key)
  reportPress(module.title)
  if (navigator.state.index !== position) {
    // No parameters: those of an earlier link may name a nested screen, which would open again.
    if (!prevented) navigator.navigation.navigate(route.name)
  } else if (!module.disableReload) {
    if (module.cardlists) navigator.navigation.navigate(route.name)
    else reloadModule(module.screenRoute, module.externalWebContentKey)
  }
}

export function pressMore(navigator: Navigator, moreRoute: string) {
  const route = navigator.state.routes.find(({name}) => name === moreRoute)
  const prevented = isPrevented(navigator, route?.key)
  reportPress('More')
  if (!prevented) navigator.navigation.navigate(moreRoute)
}
