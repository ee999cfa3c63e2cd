import type {InfiniteData} from '@tanstack/query-core'

import {getRowKey} from '#/articles/list/article-texts'
import {logMarkerFailure} from '#/articles/saved/markers/marker-log'
import {sendLastChoice} from '#/articles/saved/markers/send-last-choice'
import {
  bookmark,
  type BookmarkedArticle,
  type BookmarkedArticlePage,
  deleteBookmark,
  type MarkedArticle,
} from '#/backend/articles/marker-calls'
import {SAVED_LISTS} from '#/backend/articles/saved-lists-key'
import {queryClient} from '#/core/store/query-client'

type SavedList = InfiniteData<BookmarkedArticlePage, string>

export const getListKey = (subscriptionId: number) => [SAVED_LISTS, {subscriptionId}]

/** Saved videos and images are not shown in the list. */
export const isSavedArticle = ({markers}: BookmarkedArticle) => markers?.bookmark?.contentType === 'article'

export const getShownArticles = (list?: SavedList) => list?.pages.flatMap(({data = []}) => data.filter(isSavedArticle))

/**
 * Returns the keys of the articles that a reloaded page replaces: its own articles, and those that have been removed from the
 * list. `oldKeys` are the keys of the old list, without the pages before this one.
 *
 * An old article has been removed if it was listed before the page's last article, but isn't on the page. If the last article
 * itself is new, its old position is unknown (-1), and no article counts as removed.
 */
function findReplacedKeys(oldKeys: string[], newKeys: string[]) {
  const oldIndexOfLastArticle = oldKeys.indexOf(newKeys.at(-1) ?? '')
  return new Set([...newKeys, ...oldKeys.slice(0, oldIndexOfLastArticle + 1)])
}

/**
 * Inserts a page into the list, unless it is loaded for the first time. The other pages keep their old content until they are
 * reloaded too, which may take long on a slow connection.
 */
export function insertPageIfReloaded(key: readonly unknown[], pageParam: string, page: BookmarkedArticlePage) {
  queryClient.setQueryData<SavedList>(key, list => {
    const pageIndex = list?.pageParams.indexOf(pageParam) ?? -1
    if (!list || pageIndex < 0) return list
    const oldPages = list.pages.slice(pageIndex)
    const oldKeys = oldPages.flatMap(({data = []}) => data.map(getRowKey))
    const replacedKeys = findReplacedKeys(oldKeys, (page.data ?? []).map(getRowKey))
    const remainingPages = oldPages.map(oldPage => ({
      ...oldPage,
      data: oldPage.data?.filter(article => !replacedKeys.has(getRowKey(article))),
    }))
    const pages = [...list.pages.slice(0, pageIndex), page, ...remainingPages.filter(({data}) => data?.length)]
    // Each page is requested with the reference that the page before it contains.
    const nextReferences = pages.slice(0, -1).map(({nextPageReference = ''}) => nextPageReference)
    return {pages, pageParams: ['', ...nextReferences]}
  })
}

const isSameArticle = (listedArticle: BookmarkedArticle, {contentId, publicationIdentifier}: MarkedArticle) =>
  listedArticle.contentId === contentId && String(listedArticle.publicationId) === publicationIdentifier.publicationId

/**
 * Marks an article as saved or deleted in all cached lists, because the user may change it on any screen. The mark disappears
 * when the list is reloaded.
 */
export function markInLists(article: MarkedArticle, isSaved: boolean) {
  queryClient.setQueriesData<SavedList>(
    {queryKey: [SAVED_LISTS]},
    list =>
      list && {
        ...list,
        pages: list.pages.map(page => ({
          ...page,
          data: page.data?.map(listedArticle =>
            isSameArticle(listedArticle, article) ? {...listedArticle, isDeleted: !isSaved} : listedArticle,
          ),
        })),
      },
  )
}

/** Removes or saves an article. A removed article stays in the list until the next reload, so that the user can save it again. */
export async function changeSavedArticle(key: unknown[], article: MarkedArticle, shouldBeSaved: boolean) {
  // If the list is being reloaded, the response would undo the change below.
  await queryClient.cancelQueries({queryKey: key})
  markInLists(article, shouldBeSaved)
  const send = async (isSaved: boolean) => {
    try {
      await (isSaved ? bookmark : deleteBookmark)(article)
    } catch (error) {
      logMarkerFailure(isSaved ? 'REBOOKMARK_ARTICLE_FAILURE' : 'UNBOOKMARKED_ARTICLE_FAILURE', error, article)
      throw error
    }
  }
  const {contentReference, publicationIdentifier} = article
  // Sends one request at a time. If the user changes the article again meanwhile, the new state is sent afterwards. If the latest
  // state can't be stored, the list displays the stored one again, and this throws the error of the request.
  await sendLastChoice({
    key: `${publicationIdentifier.publicationId} ${contentReference}`,
    isSet: shouldBeSaved,
    send,
    onFailure: isSavedInBackend => markInLists(article, isSavedInBackend),
  })
}

/**
 * Reloads lists that were requested since `startTime`, because a change that was still being stored may be missing in them. Waits for
 * running requests instead of cancelling them, because they may load the next page for a user who has reached the end of the list.
 */
export async function reloadListsSince(startTime: number) {
  const runningQueries = queryClient.getQueryCache().findAll({queryKey: [SAVED_LISTS], fetchStatus: 'fetching'})
  await Promise.allSettled(runningQueries.map(({promise}) => promise))
  await queryClient.invalidateQueries({queryKey: [SAVED_LISTS], predicate: ({state}) => state.dataUpdatedAt > startTime})
}

/** Reloads the list. Only its first page stays visible until the response is received. Resolves when the request has started. */
export async function reloadListFromFirstPage(key: unknown[], refetch: () => Promise<unknown>) {
  await queryClient.cancelQueries({queryKey: key})
  queryClient.setQueryData<SavedList>(key, list => list && {pages: list.pages.slice(0, 1), pageParams: ['']})
  void refetch()
}
