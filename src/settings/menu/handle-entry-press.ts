import {isInternetAccessible} from '#/core/device/connection-info'
import {isTablet} from '#/core/device/device-info'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {openSettingsScreen, type SettingsNavigation} from '#/settings/frame/open-pane'

import type {MenuEntry} from './menu-blocks'

export function handleEntryPress(
  {route, label, params, event, offlineMessage, onPress}: MenuEntry,
  navigation: SettingsNavigation,
) {
  if (event) reportEvent(event, {screen: route, label})
  if (!offlineMessage || isInternetAccessible()) return onPress ? onPress() : openSettingsScreen(navigation, route, params)
  if (!isTablet()) return alert(t('settings.noInternet.title'), offlineMessage, true)
  const offlineParams = {type: route, ...params, offlineTitle: offlineMessage}
  openSettingsScreen(navigation, EAppRouteName.OFFLINE_SETTINGS, offlineParams)
}
