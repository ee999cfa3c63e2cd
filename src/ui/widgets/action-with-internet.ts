import {isInternetAccessible} from '#/core/device/connection-info'
import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

/** Runs the action, or shows an alert if there is no internet connection. */
export async function performActionShowAlertIfNoInternet(action: () => Promise<unknown>) {
  if (isInternetAccessible()) await action()
  else alert(t('settings.noInternet.title'), t('noInternet'))
}
