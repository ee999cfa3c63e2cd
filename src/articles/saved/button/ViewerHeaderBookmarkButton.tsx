import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import {usePublicationData} from '#/reader/edition/use-publication-data'
import type {HeaderItemProps} from '#/reader/header/item.types'

import {findArticleInView} from './article-in-view'
import {ContentMarker} from './ContentMarker'

/** The bookmark button in the header of an edition. */
export default function ViewerHeaderBookmarkButton({publicationIdentifier, manifest}: HeaderItemProps) {
  const pageIndices = usePagesInView()
  const metadata = usePublicationData(publicationIdentifier)?.metadata
  if (!pageIndices) return null
  const article = findArticleInView(manifest, metadata, pageIndices)
  return <ContentMarker publicationIdentifier={publicationIdentifier} manifest={manifest} {...article} />
}
