import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

import {deleteFCMToken} from './push-tokens'

/** A developer action: deletes the push token and displays whether this succeeded. */
export async function deleteTokenAndShowResult() {
  const translate = (name: string, options = {}) => t(`settings.developer.content.${name}`, options)
  const deletionResult = await deleteFCMToken()
  alert(translate('fcmTokenDeletion'), translate('fcmTokenDeletionResult', {deletionResult}))
}
