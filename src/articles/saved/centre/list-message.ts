import {isBackendProblem} from '#/backend/articles/backend-problem'
import {t} from '#/i18n/translate'

import {getProblemText, isTemporary} from './problem-texts'

interface Situation {
  hasInternet?: boolean
  isLoggedIn: boolean
  /** Undefined until the first page is loaded. */
  count?: number
  error?: unknown
}

export interface ListMessage {
  title: string
  description: string
  /** The user is signed out, so a list that was loaded before is hidden. */
  isForGuest?: boolean
  /** Loading the list again may help. */
  canRetry?: boolean
}

/** The message that replaces the list, if any. */
export function getListMessage({hasInternet, isLoggedIn, count, error}: Situation): ListMessage | undefined {
  const errorTitle = t('bookmarkCenter.error.title')
  const message = (name: string, title = t(`${name}Title`, {defaultValue: errorTitle})) => ({title, description: t(name)})
  if (!hasInternet) {
    if (count) return undefined
    return {title: t('errors.noInternet.title'), description: t('errors.noInternet.content'), canRetry: true}
  }
  if (!isLoggedIn) return {...message('bookmarkCenter.error.userNotLoggedIn'), isForGuest: true}
  if (isBackendProblem(error)) return {title: errorTitle, description: getProblemText(error), canRetry: isTemporary(error)}
  if (error) return {...message('bookmarkCenter.error.fetchingError', errorTitle), canRetry: true}
  return count === 0 ? message('bookmarkCenter.error.noArticleFound') : undefined
}
