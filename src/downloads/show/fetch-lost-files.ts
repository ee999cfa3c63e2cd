import {EDownloadType} from '#/backend/downloads/download-words'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {isInternetAccessible} from '#/core/device/connection-facts'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {addToPubQueue} from '#/downloads/actions'
import {hasLostFiles} from '#/downloads/files/lost-files'
import {read} from '#/downloads/state/read-state'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

export const canBeFetched = (id: PublicationIdentifier) => isInternetAccessible() && Boolean(read(selectPublication(id)))

export function tellOfLostFiles(id: PublicationIdentifier) {
  FileLog.error('Files of a downloaded edition are gone: fetching it again', {...id})
  showAlert({title: t('captions.pagesMissing'), message: t('captions.editionFetchedAgain'), cancelable: true})
}

/** For an edition that was just opened. What is left of it is better than nothing; the rest comes back page by page. */
export async function fetchLostFiles(id: PublicationIdentifier, manifest: AManifest) {
  if (!canBeFetched(id) || !(await hasLostFiles(manifest))) return
  tellOfLostFiles(id)
  await Store.dispatch(addToPubQueue({id, openAfterDownloading: false, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
}
