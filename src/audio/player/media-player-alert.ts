import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

/** Shows the reason why nothing is played. */
export function mediaPlayerAlert({hasInternet = true} = {}) {
  if (hasInternet) alert(t('modals.mediaPlayer.defaultError.title'), t('modals.mediaPlayer.defaultError.description'))
  else alert(t('errors.noInternet.title'), t('errors.noInternet.content'))
}
