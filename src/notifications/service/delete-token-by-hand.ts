import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

import {deleteFCMToken} from './push-tokens'

/** For developers, who want to know whether it worked. */
export async function deleteTokenByHand() {
  const text = (name: string, options = {}) => t(`settings.developer.content.${name}`, options)
  const deletionResult = await deleteFCMToken()
  alert(text('fcmTokenDeletion'), text('fcmTokenDeletionResult', {deletionResult}))
}
