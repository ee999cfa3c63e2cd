import type {InfiniteData} from '@tanstack/query-core'

import {fulfilLastWish} from '#/articles/saved/markers/last-wish'
import {logMarkerFailure} from '#/articles/saved/markers/marker-log'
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

/** In the order of the list; films and pictures that a reader saved elsewhere aren't shown here. */
export const getShownArticles = (list?: SavedList) =>
  list?.pages.flatMap(({data = []}) => data.filter(({markers}) => markers?.bookmark?.contentType === 'article'))

const isSame = (one: BookmarkedArticle, {contentId, publicationIdentifier}: MarkedArticle) =>
  one.contentId === contentId && String(one.publicationId) === publicationIdentifier.publicationId

function mark(key: unknown[], article: MarkedArticle, isDeleted: boolean) {
  queryClient.setQueryData<SavedList>(
    key,
    list =>
      list && {
        ...list,
        pages: list.pages.map(page => ({
          ...page,
          data: page.data?.map(one => (isSame(one, article) ? {...one, isDeleted} : one)),
        })),
      },
  )
}

/** A removed article keeps its place until the list is fetched again, so that the reader can put it back. */
export async function changeSavedArticle(key: unknown[], article: MarkedArticle, isSaved: boolean) {
  await queryClient.cancelQueries({queryKey: key})
  mark(key, article, !isSaved)
  const send = async (isWished: boolean) => {
    try {
      await (isWished ? bookmark : deleteBookmark)(article)
    } catch (error) {
      logMarkerFailure(isWished ? 'REBOOKMARK_ARTICLE_FAILURE' : 'UNBOOKMARKED_ARTICLE_FAILURE', error, article)
      throw error
    }
  }
  const {contentReference, publicationIdentifier} = article
  await fulfilLastWish({
    key: `${publicationIdentifier.publicationId} ${contentReference}`,
    isSet: isSaved,
    send,
    restore: wasSaved => mark(key, article, !wasSaved),
  })
}

/** From its first page on; completes as soon as the fetch has begun. */
export async function refreshList(key: unknown[], refetch: () => Promise<unknown>) {
  await queryClient.cancelQueries({queryKey: key})
  queryClient.setQueryData<SavedList>(key, list => list && {pages: list.pages.slice(0, 1), pageParams: ['']})
  void refetch()
}
