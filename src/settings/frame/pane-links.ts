import {isTablet} from '#/core/device/device-info'
import type {RouteParams} from '#/core/navigation/container'
import {EAppRouteName} from '#/core/navigation/routes'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'
import {Store} from '#/core/store/store'
import {findSettingsPage} from '#/settings/panes'

const isLinkToPane = (route: string, screen: unknown) =>
  route === EAppRouteName.SETTINGS_STACK_NAVIGATOR && !!findSettingsPage(screen)

/** On tablets, settings pages are nested in the main settings screen. */
const nestOnTablets = (pane: RouteParams): RouteParams => (isTablet() ? {screen: EAppRouteName.SETTINGS, params: pane} : pane)

/**
 * Adapts the parameters of a link to a settings page, because settings pages are nested in another screen on tablets. `params`
 * has the form `{screen, params}`.
 */
export const nestSettingsDeeplinkParams = (route: string, params: RouteParams) =>
  isLinkToPane(route, params.screen) ? nestOnTablets(params) : params

/** Like `nestSettingsDeeplinkParams`, but `params` contains `screen` and the page's own parameters side by side. */
export function nestFlatSettingsDeeplinkParams(route: string, params: RouteParams) {
  if (!isLinkToPane(route, params.screen)) return params
  const {screen, ...paneParams} = params
  return nestOnTablets({screen, params: paneParams, initial: false})
}

/** Whether the settings page is only for developers and the user isn't one. Links to the page are then rejected. */
export function isPaneUnavailable(route: unknown) {
  const state = Store.getState<WithDeveloperFlag>()
  const isDeveloper = !!state && selectIsDeveloper(state)
  return !!findSettingsPage(route)?.isForDevelopers && !isDeveloper
}
