import {useSelector} from 'react-redux'

import type {BookmarkedArticle} from '#/backend/articles/marker-calls'
import {selectRegionCode} from '#/backend/user/user-selectors'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {usePopup} from '#/ui/popup/popup-context'

import {explainFailedChange} from './problem-texts'
import {changeSavedArticle} from './saved-list'

const POPUP_MILLIS = 2000

/** The actions for the rows of a list of saved articles. `key` is the query key of the list. */
export function useListChanges(key: unknown[]) {
  const {showPopup} = usePopup()
  // Editions of the user's region have its code as their download token.
  const downloadToken = useSelector(selectRegionCode)
  const showMessage = (text: string) => showPopup(text, undefined, /* tiny */ true, POPUP_MILLIS)

  const getEventParameters = (article: BookmarkedArticle, index: number) => {
    const {contentPackageId, publicationId} = article
    const id = {contentPackageId: String(contentPackageId), publicationId: String(publicationId), downloadToken}
    const state = Store.getState<WithPublicationLists>()
    return {
      bookmarkItem: article,
      bookmarkIndex: index,
      publicationIdentifier: id,
      publicationMetadata: state && selectPublication(id)(state),
    }
  }
  const createChangeHandler = (isSaved: boolean, event: EAnalyticsEvent) => async (article: BookmarkedArticle, index: number) => {
    const {contentId, contentReference, publicationPageId} = article
    if (!contentId || !contentReference) return showMessage(t('bookmarkCenter.notification.articleDeletionFailed'))
    const parameters = getEventParameters(article, index)
    reportEvent(event, parameters)
    const {publicationIdentifier} = parameters
    try {
      await changeSavedArticle(key, {contentId, contentReference, publicationPageId, publicationIdentifier}, isSaved)
    } catch (error) {
      showMessage(explainFailedChange(error))
    }
  }
  return {
    remove: createChangeHandler(/* isSaved */ false, EAnalyticsEvent.CLICKED_DELETE_ARTICLE_IN_BOOKMARK_CENTER),
    restore: createChangeHandler(/* isSaved */ true, EAnalyticsEvent.CLICKED_RESTORE_ARTICLE_IN_BOOKMARK_CENTER),
    reportOpening: (article: BookmarkedArticle, index: number) => {
      // The format of this event doesn't include the identifier.
      const {publicationIdentifier: _, ...parameters} = getEventParameters(article, index)
      reportEvent(EAnalyticsEvent.CLICKED_BOOKMARKED_ARTICLE, parameters)
    },
  }
}
