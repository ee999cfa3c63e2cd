import {type PublicationIdentifier, toPublicationIdentifier} from '#/catalogue/publication-identity'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import type {PublicationDownloadState} from '#/downloads/download.types'
import {archivePublicationsWithIds as removeFromDevice, deleteContentPackageFolderManifestv0} from '#/downloads/lifecycle/archive'
import {selectDownloadPublicationsToDelete} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** Removes the editions that an old release stored in another layout, and informs the user once. */
export async function removePublicationsFlaggedForDeletionFlow() {
  FileLog.log('removePublicationsFlaggedForDeletion')
  const flaggedRecords = selectNow(selectDownloadPublicationsToDelete)
  const notice = flaggedRecords[0]?.deletionInfo
  if (notice) alert(notice.alertTitle, notice.alertMessage)
  // A download record contains the identifier of its edition among other fields.
  const getIds = (records: PublicationDownloadState[]) =>
    records.map(record => toPublicationIdentifier(record as PublicationIdentifier))
  const recordsOfEarliestLayout = flaggedRecords.filter(({deletionInfo}) => deletionInfo?.originalManifestVersion === 0)
  await Promise.all(getIds(recordsOfEarliestLayout).map(deleteContentPackageFolderManifestv0))
  await removeFromDevice(getIds(flaggedRecords))
}
