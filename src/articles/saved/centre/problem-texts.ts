import {type BackendProblem, isBackendProblem} from '#/backend/articles/backend-problem'
import {isInternetAccessible} from '#/core/device/connection-info'
import {FileLog} from '#/core/file-log/file-log'
import {t} from '#/i18n/translate'

/** Translation keys that explain how the user can solve the problem behind a rejected request, by status and reason. */
const remedies: Partial<Record<number, Partial<Record<string, string>>>> = {
  401: {
    'Authentication-OrbelAccessTokenMissing': 'needToBeLoggedIn',
    'Authentication-FailedInvalidCredentials': 'pleaseLogInAgain',
    'Authentication-OrbelAccessTokenExpired': 'pleaseLogInAgain',
    'Authentication-OrbelAccessTokenInvalid': 'pleaseLogInAgain',
    'Authentication-FailedNotEnoughRights': 'noPermission',
    'ClientCredentials-UserNotMatching': 'noPermission',
  },
  403: {
    'Authentication-NoSessionOrUserInRequest': 'needToBeLoggedIn',
    'Authentication-SessionAndUserNotMatching': 'pleaseLogInAgain',
    'Authentication-SessionExpired': 'pleaseLogInAgain',
    'Marker-ClientCredentialsReferenceUndefined': 'pleaseLogInAgain',
    'Marker-InAppSubscriptionNotAllowedForClient': 'subscriptionDoesNotSupport',
  },
}

/** Whether the same request may succeed later. The problems in `remedies` remain until the user solves them. */
export const isTemporary = ({status, detail}: BackendProblem) => !remedies[status]?.[detail]

export function getProblemText({status, detail}: BackendProblem) {
  const remedy = remedies[status]?.[detail] ?? 'tryAgain'
  return t(`bookmarkCenter.error.${remedy}`, {defaultValue: t('bookmarkCenter.error.fetchingError')})
}

/** Logs problems that the user can solve as information, and all others as errors. */
export function logProblem({status, detail}: BackendProblem) {
  const message = `${status}-${detail}`
  if (remedies[status]) FileLog.info(message)
  else FileLog.error(message)
}

/** Returns the message for an article that could not be removed from the list or saved again. */
export function explainFailedChange(error: unknown) {
  if (!isInternetAccessible()) return t('errors.noInternet.content')
  if (!isBackendProblem(error)) return t('bookmarkCenter.notification.articleDeletionFailed')
  logProblem(error)
  return getProblemText(error)
}
