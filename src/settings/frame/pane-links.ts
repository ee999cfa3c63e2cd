import {isTablet} from '#/core/device/device-facts'
import type {RouteParams} from '#/core/navigation/container'
import {EAppRouteName} from '#/core/navigation/routes'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'
import {Store} from '#/core/store/store'
import {findPane} from '#/settings/panes'

const leadsToPane = (route: string, screen: unknown) => route === EAppRouteName.SETTINGS_STACK_NAVIGATOR && !!findPane(screen)

/** On tablets the panes stand within the first screen of the settings. */
const withinSettings = (pane: RouteParams): RouteParams => (isTablet() ? {screen: EAppRouteName.SETTINGS, params: pane} : pane)

/** For params that name a screen and carry its own params apart. */
export const nestSettingsDeeplinkParams = (route: string, params: RouteParams) =>
  leadsToPane(route, params.screen) ? withinSettings(params) : params

/** For params that name a screen among its own params. */
export function nestFlatSettingsDeeplinkParams(route: string, params: RouteParams) {
  if (!leadsToPane(route, params.screen)) return params
  const {screen, ...own} = params
  return withinSettings({screen, params: own, initial: false})
}

/** A link to what isn't meant for this reader leads nowhere. */
export function isPaneClosed(route: unknown) {
  const state = Store.getState<WithDeveloperFlag>()
  return !!findPane(route)?.isForDevelopers && !(state && selectIsDeveloper(state))
}
