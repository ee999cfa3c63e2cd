import {isBackendProblem} from '#/backend/articles/backend-problem'
import {t} from '#/i18n/translate'

interface Situation {
  hasInternet?: boolean
  query: string
  isLoading: boolean
  error: unknown
  /** Number of articles on the first page of results. */
  count: number
}

/** The message above the results, if any. */
export function getSearchMessage({hasInternet, query, isLoading, error, count}: Situation) {
  const createMessage = (name: string) => ({description: t(`search.error.${name}`)})
  if (hasInternet === false) return {title: t('errors.noInternet.title'), ...createMessage('noInternet')}
  if (!query || isLoading) return undefined
  if (!error) return count === 0 ? createMessage('noArticleFound') : undefined
  if (isBackendProblem(error) && error.status === 401) return undefined
  return createMessage(isBackendProblem(error) && error.status === 403 ? 'userNotLoggedIn' : 'fetchingError')
}
