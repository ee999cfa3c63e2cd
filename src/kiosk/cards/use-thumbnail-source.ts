import {useFocusEffect} from '@react-navigation/native'
import {useCallback} from 'react'
import {useSelector} from 'react-redux'

import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {getPublicationPreviewPath, getSourceUri} from '#/core/file-system/app-paths'
import {downloadPublicationThumb, isCoverId} from '#/downloads/covers/covers'
import type {WithDownloads} from '#/downloads/download.types'
import {selectThumbDownloadState} from '#/downloads/state/file-selectors'

/** The stored cover of an edition; one that is missing is fetched whenever the screen gains focus. */
export function useThumbnailSource(publication: PublicationRecord, invalidateThumbnailCache?: string) {
  const {contentPackageId, publicationId, thumbnailPublicationPageId, version} = publication
  const isPresent = useSelector(
    (state: WithDownloads) =>
      isCoverId(thumbnailPublicationPageId) && !!selectThumbDownloadState(thumbnailPublicationPageId)(state)?.isDownloaded,
  )
  const fetchMissing = useCallback(() => {
    if (!isPresent) void downloadPublicationThumb({contentPackageId, publicationId, thumbnailPublicationPageId, version})
  }, [isPresent, contentPackageId, publicationId, thumbnailPublicationPageId, version])
  useFocusEffect(fetchMissing)
  return isPresent ? getSourceUri(getPublicationPreviewPath(thumbnailPublicationPageId), invalidateThumbnailCache) : undefined
}
