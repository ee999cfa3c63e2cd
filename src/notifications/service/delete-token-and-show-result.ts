import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

import {deleteFCMToken} from './push-tokens'

/** For developers: deletes the token and shows whether that worked. */
export async function deleteTokenAndShowResult() {
  const text = (name: string, options = {}) => t(`settings.developer.content.${name}`, options)
  const deletionResult = await deleteFCMToken()
  alert(text('fcmTokenDeletion'), text('fcmTokenDeletionResult', {deletionResult}))
}
