import {usePublicationData} from '#/reader/edition/use-publication-data'
import {useViewerStore} from '#/reader/edition/viewer-store'
import type {HeaderItemProps} from '#/reader/header/item.types'

import {ContentMarker} from './ContentMarker'

/** Above an edition: for the first article of the page in view, of two pages the left one. */
export default function ViewerHeaderBookmarkButton({publicationIdentifier, manifest}: HeaderItemProps) {
  const pageIndices = useViewerStore(({currPageIndices}) => currPageIndices)
  const metadata = usePublicationData(publicationIdentifier)?.metadata
  if (!pageIndices) return null
  const publicationPageId = manifest.getPageByPageNumber((pageIndices[0] ?? -1) + 1)?.publicationPageId
  const first = publicationPageId === undefined ? undefined : metadata?.getPage(publicationPageId)?.content[0]
  return (
    <ContentMarker
      publicationIdentifier={publicationIdentifier}
      manifest={manifest}
      publicationPageId={publicationPageId}
      contentId={first?.contentId}
      contentReference={first?.metadata.contentReference}
    />
  )
}
