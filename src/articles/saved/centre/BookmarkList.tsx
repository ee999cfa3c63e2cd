import {ArticleList} from '#/articles/list/ArticleList'
import {ArticleRow} from '#/articles/list/ArticleRow'
import {useTheme} from '#/ui/theme/theme-context'

import {useFetchMore} from './use-fetch-more'
import {useListChanges} from './use-list-changes'
import type {useSavedArticles} from './use-saved-articles'

interface Props {
  saved: ReturnType<typeof useSavedArticles>
  onRefresh: () => void
  isRefreshing: boolean
}

export function BookmarkList({saved, onRefresh, isRefreshing}: Props) {
  const {tokens, margins} = useTheme()
  const {articles = [], isPending, isFetchingNextPage} = saved
  const {remove, restore, reportOpening} = useListChanges(saved.key)
  const fetchMore = useFetchMore(saved)
  return (
    <ArticleList
      articles={articles}
      renderRow={(article, index) => (
        <ArticleRow
          article={article}
          index={index}
          onOpen={reportOpening}
          onDelete={article.isDeleted ? undefined : remove}
          onBookmark={article.isDeleted ? restore : undefined}
        />
      )}
      onEndReached={fetchMore}
      isFetching={isPending || isFetchingNextPage}
      onRefresh={onRefresh}
      refreshing={isRefreshing}
      contentContainerStyle={{paddingVertical: tokens.SizeBookmarkCenterListPaddingTop, paddingHorizontal: margins.m}}
    />
  )
}
