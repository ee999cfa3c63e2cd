import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {usePublicationData} from '#/reader/edition/use-publication-data'

import {ContentMarker} from './ContentMarker'

/** The bookmark button below an article. */
export default function BookmarksAction({publicationIdentifier, manifest, page, contentId, disabled}: ArticleActionProps) {
  const metadata = usePublicationData(publicationIdentifier)?.metadata
  // The metadata contains articles of printed editions under their printed page.
  const publicationPageId = page.publicationPDFPageId ?? page.publicationPageId
  const contents = metadata?.getPage(publicationPageId)?.content
  return (
    <ContentMarker
      publicationIdentifier={publicationIdentifier}
      manifest={manifest}
      publicationPageId={publicationPageId}
      contentId={contentId}
      contentReference={contents?.find(content => content.contentId === contentId)?.metadata.contentReference}
      disabled={disabled}
    />
  )
}
