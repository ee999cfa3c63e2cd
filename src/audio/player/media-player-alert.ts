import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

/** Says why nothing plays. */
export function mediaPlayerAlert({hasInternet = true} = {}) {
  if (hasInternet) alert(t('modals.mediaPlayer.defaultError.title'), t('modals.mediaPlayer.defaultError.description'))
  else alert(t('errors.noInternet.title'), t('errors.noInternet.content'))
}
