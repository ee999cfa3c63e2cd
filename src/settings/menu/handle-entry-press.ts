import {isInternetAccessible} from '#/core/device/connection-info'
import {isTablet} from '#/core/device/device-info'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {openSettingsScreen, type SettingsNavigation} from '#/settings/frame/open-pane'

import type {MenuEntry} from './menu-blocks'

export function handleEntryPress(entry: MenuEntry, navigation: SettingsNavigation) {
  const {route, label, params, event, offlineMessage, onPress} = entry
  if (event) reportEvent(event, {screen: route, label})
  if (offlineMessage && !isInternetAccessible()) return showOffline(entry, offlineMessage, navigation)
  if (onPress) onPress()
  else openSettingsScreen(navigation, route, params)
}

function showOffline({route, params}: MenuEntry, offlineMessage: string, navigation: SettingsNavigation) {
  if (!isTablet()) return alert(t('settings.noInternet.title'), offlineMessage, /* cancelable */ true)
  const offlineParams = {type: route, ...params, offlineTitle: offlineMessage}
  openSettingsScreen(navigation, EAppRouteName.OFFLINE_SETTINGS, offlineParams)
}
