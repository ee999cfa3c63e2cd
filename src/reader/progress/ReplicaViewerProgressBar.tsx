import {useSelector} from 'react-redux'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {WithDownloads} from '#/downloads/download.types'
import {selectDownloadPublicationProgressFraction} from '#/downloads/state/publication-selectors'
import {DualProgressBar} from '#/ui/widgets/DualProgressBar'

interface Props {
  readingProgress: number
  publicationIdentifier: PublicationIdentifier
}

/** Shows how much of the edition has been read and how much has been downloaded. */
export function ReplicaViewerProgressBar({readingProgress, publicationIdentifier}: Props) {
  const downloaded = useSelector((state: WithDownloads) =>
    selectDownloadPublicationProgressFraction(state, publicationIdentifier),
  )
  return <DualProgressBar animated primaryProgress={readingProgress} secondaryProgress={downloaded} />
}
