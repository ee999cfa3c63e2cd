import {isBackendProblem} from '#/backend/articles/backend-problem'
import {t} from '#/i18n/translate'

import {getProblemText, mayPass} from './problem-texts'

interface Situation {
  hasInternet?: boolean
  isLoggedIn: boolean
  /** Absent until the first page is here. */
  count?: number
  error?: unknown
}

export interface ListMessage {
  title: string
  description: string
  /** The list of a reader who left isn't shown any more. */
  isForGuest?: boolean
  /** There may be one the next time. */
  mayComeYet?: boolean
}

/** What stands in place of the list, or nothing. */
export function getListMessage({hasInternet, isLoggedIn, count, error}: Situation): ListMessage | undefined {
  const errorTitle = t('bookmarkCenter.error.title')
  const message = (name: string, title = t(`${name}Title`, {defaultValue: errorTitle})) => ({title, description: t(name)})
  if (!hasInternet) {
    if (count) return undefined
    return {title: t('errors.noInternet.title'), description: t('errors.noInternet.content'), mayComeYet: true}
  }
  if (!isLoggedIn) return {...message('bookmarkCenter.error.userNotLoggedIn'), isForGuest: true}
  if (isBackendProblem(error)) return {title: errorTitle, description: getProblemText(error), mayComeYet: mayPass(error)}
  if (error) return {...message('bookmarkCenter.error.fetchingError', errorTitle), mayComeYet: true}
  return count === 0 ? message('bookmarkCenter.error.noArticleFound') : undefined
}
