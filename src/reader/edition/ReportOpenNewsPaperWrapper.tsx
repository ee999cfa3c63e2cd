import {type ReactNode, useEffect} from 'react'
import {useSelector} from 'react-redux'

import {reportOpenNewspaper} from '#/backend/downloads/download-reports'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {FileLog} from '#/core/file-log/file-log'

interface Props {
  publicationIdentifier: PublicationIdentifier
  children: ReactNode
}

/** Reports to the backend that the edition was opened. */
export function ReportOpenNewsPaperWrapper({publicationIdentifier: id, children}: Props) {
  const {contentPackageId, publicationId} = id
  const publicationType = useSelector((state: WithPublicationLists) => selectPublication(id)(state)?.publicationType ?? '')
  useEffect(() => {
    const logDetails = {contentPackageId, publicationId, publicationType}
    FileLog.log('reportOpenNewsPaper', logDetails)
    reportOpenNewspaper(contentPackageId, publicationId, publicationType).catch(error =>
      FileLog.error('reportOpenNewspaper FAILED', logDetails, error),
    )
  }, [contentPackageId, publicationId, publicationType])
  return children
}
