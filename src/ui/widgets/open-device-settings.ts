import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'
import {links} from '#/platform/links'

/** Leads to what the system permits the application. In a browser the reader has to go there by himself. */
export async function openDeviceSettings() {
  if (await links.openSettings()) return
  alert(t('settings.browserPermissions.title'), t('settings.browserPermissions.content'), true)
}
