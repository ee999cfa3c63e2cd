import {type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {archivePublicationsWithIds, deleteContentPackageFolderManifestv0} from '#/downloads/lifecycle/archive'
import {selectDownloadPublicationsToDelete} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** Removes the editions that an old release stored in another layout, and informs the user once. */
export async function removePublicationsFlaggedForDeletionFlow() {
  FileLog.log('removePublicationsFlaggedForDeletion')
  const flaggedRecords = selectNow(selectDownloadPublicationsToDelete)
  const notice = flaggedRecords[0]?.deletionInfo
  if (notice) alert(notice.alertTitle, notice.alertMessage)
  const ids = flaggedRecords.map(record => toPublicationIdentifier(record as PublicationIdentifier))
  const isOfEarliestLayout = (_id: PublicationIdentifier, index: number) =>
    flaggedRecords[index]?.deletionInfo?.originalManifestVersion === 0
  await Promise.all(ids.filter(isOfEarliestLayout).map(deleteContentPackageFolderManifestv0))
  await archivePublicationsWithIds(ids)
}
