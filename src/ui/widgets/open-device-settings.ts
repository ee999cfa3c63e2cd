import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'
import {links} from '#/platform/links'

/** Opens the system settings of the app. In browsers, an alert explains where to find the permissions. */
export async function openDeviceSettings() {
  if (await links.openSettings()) return
  alert(t('settings.browserPermissions.title'), t('settings.browserPermissions.content'), /* cancelable */ true)
}
