import {isBackendProblem} from '#/backend/articles/backend-problem'
import {t} from '#/i18n/translate'

import {getProblemText, isTemporary} from './problem-texts'

interface Situation {
  hasInternet?: boolean
  isLoggedIn: boolean
  /** Number of articles in the list. Undefined until the first page of the list is loaded. */
  count?: number
  error?: unknown
}

export interface ListMessage {
  title: string
  description: string
  /** True if the message asks the user to sign in. It then replaces the list even if articles have been loaded. */
  isForGuest?: boolean
  /** Whether the request may succeed if the user tries again. */
  canRetry?: boolean
}

/** The message that replaces the list, if any. */
export function getListMessage({hasInternet, isLoggedIn, count, error}: Situation): ListMessage | undefined {
  const errorTitle = t('bookmarkCenter.error.title')
  /** Not all newspapers define a title for these messages. */
  const createMessage = (key: string) => ({title: t(`${key}Title`, {defaultValue: errorTitle}), description: t(key)})
  if (!hasInternet) {
    const isStoredListShown = Boolean(count)
    if (isStoredListShown) return undefined
    return {title: t('errors.noInternet.title'), description: t('errors.noInternet.content'), canRetry: true}
  }
  if (!isLoggedIn) return {...createMessage('bookmarkCenter.error.userNotLoggedIn'), isForGuest: true}
  if (isBackendProblem(error)) return {title: errorTitle, description: getProblemText(error), canRetry: isTemporary(error)}
  if (error) return {title: errorTitle, description: t('bookmarkCenter.error.fetchingError'), canRetry: true}
  return count === 0 ? createMessage('bookmarkCenter.error.noArticleFound') : undefined
}
