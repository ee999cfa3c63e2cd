import {memo} from 'react'

import {getArticleTexts} from './article-texts'
import type {ListedArticle} from './open-listed-article'
import {SavedArticleCard} from './SavedArticleCard'
import {useArticleActions} from './use-article-actions'

export interface RowProps<Article> {
  article: Article
  index: number
  onOpen: (article: Article, index: number) => void
  onDelete?: (article: Article, index: number) => void
  onBookmark?: (article: Article, index: number) => void
}

function Row<Article extends ListedArticle & Record<string, unknown>>(props: RowProps<Article>) {
  const {article, index, onOpen, onDelete, onBookmark} = props
  const {openArticle, isDownloading} = useArticleActions(article)
  const handleOpen = () => {
    onOpen(article, index)
    void openArticle()
  }
  return (
    <SavedArticleCard
      {...getArticleTexts(article)}
      isDownloading={isDownloading}
      onOpen={handleOpen}
      onDelete={onDelete && (() => onDelete(article, index))}
      onBookmark={onBookmark && (() => onBookmark(article, index))}
    />
  )
}

export const ArticleRow = memo(Row) as typeof Row
