import type {BottomTabBarProps} from '@react-navigation/bottom-tabs'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {reloadModule} from '#/core/navigation/module-reloads'

import type {ModuleRouteParams} from './BottomTabNavigator'

type Navigator = Pick<BottomTabBarProps, 'state' | 'navigation'>

const reportPress = (moduleName: string) => reportEvent(EAnalyticsEvent.CLICKED_BOTTOMNAV_MODULE, {moduleName})

/** The screen hears of the press first and may keep the reader where he is. */
const isPrevented = ({navigation}: Navigator, target: string | undefined) =>
  navigation.emit({type: 'tabPress', target, canPreventDefault: true}).defaultPrevented

/** Opens the module; a press on the one that shows already starts it anew. */
export function pressModule(navigator: Navigator, position: number) {
  const route = navigator.state.routes[position]
  if (!route) return
  const module = route.params as ModuleRouteParams
  const prevented = isPrevented(navigator, route.key)
  reportPress(module.title)
  if (navigator.state.index !== position) {
    // Without the params: a link's may name a screen within the module, which would open again.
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
