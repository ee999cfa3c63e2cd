import {isInternetAccessible} from '#/core/device/connection-facts'
import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

/** Runs the action, or tells the reader that it needs the internet. */
export async function performActionShowAlertIfNoInternet(action: () => Promise<unknown>) {
  if (isInternetAccessible()) await action()
  else alert(t('settings.noInternet.title'), t('noInternet'))
}
