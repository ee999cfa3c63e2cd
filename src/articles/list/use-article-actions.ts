import {useRecyclingState} from '@shopify/flash-list'
import {useEffect} from 'react'
import {useSelector} from 'react-redux'

import {FileLog} from '#/core/file-log/file-log'
import type {WithDownloads} from '#/downloads/download.types'

import {type ListedArticle, openListedArticle} from './open-listed-article'

/** Returns a function that opens the article of a row, and whether the row is waiting for the download of its article. */
export function useArticleActions(article: ListedArticle) {
  const {publicationId, contentId} = article
  const isEditionDownloading = useSelector(({download}: WithDownloads) =>
    Boolean(download.publications[publicationId]?.isDownloading),
  )
  // The list reuses the views of rows. When a row shows another article, its state is reset.
  const [isRequested, setRequested] = useRecyclingState(false, [publicationId, contentId])
  useEffect(() => {
    if (!isEditionDownloading) setRequested(false)
  }, [isEditionDownloading, setRequested])

  const openArticle = async () => {
    setRequested(true)
    try {
      const result = await openListedArticle(article)
      // If the article must be downloaded first, the effect above resets the state after the download.
      if (result === 'opened') setRequested(false)
    } catch (error) {
      setRequested(false)
      FileLog.error('Failed to open an article from a list', {publicationId, contentId}, error)
    }
  }
  return {openArticle, isDownloading: isRequested && isEditionDownloading}
}
