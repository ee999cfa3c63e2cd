import {selectAllPublicationIterator, selectContentPackagePublications} from '#/catalogue/publication-lists/list-lookups'
import {FileLog} from '#/core/file-log/file-log'
import {coversFolderPath, getPublicationPreviewPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {Store} from '#/core/store/store'
import {deletePublicationThumbs, noteUnlistedThumbs} from '#/downloads/actions'
import {selectNow} from '#/downloads/state/select-now'
import {deleteFromDataFolder} from '#/downloads/transfer/delete-from-data-folder'

/**
 * How long the cover of an unlisted edition is kept, in milliseconds. The edition may only be missing because the backend sent an
 * incomplete list, and a deleted cover can't be fetched again offline.
 */
const UNLISTED_COVER_LIFETIME = 7 * 24 * 60 * 60 * 1000

/**
 * Deletes the covers of editions that have been missing from the publication lists for a week. Also deletes partially received
 * files of these covers.
 */
export async function removeUnlistedCovers() {
  try {
    const files = (await listPaths(coversFolderPath)).map(path => ({path, id: /preview-(\d+)\.jpg/.exec(path)?.[1] ?? ''}))
    const unlisted = findUnlisted(files.map(({id}) => id))
    await Store.dispatch(noteUnlistedThumbs(unlisted))
    const overdue = unlisted.filter(id => Date.now() - readRecords()[id]!.unlistedSince! > UNLISTED_COVER_LIFETIME)
    if (!overdue.length) return
    await Store.dispatch(deletePublicationThumbs(overdue.map(thumbnailPublicationPageId => ({thumbnailPublicationPageId}))))
    const halves = files.filter(({path, id}) => overdue.includes(id) && path !== getPublicationPreviewPath(id))
    await Promise.all(halves.map(({path}) => deleteFromDataFolder(path)))
  } catch (error) {
    FileLog.error('removeUnlistedCovers failed', undefined, error)
  }
}

const readRecords = () => selectNow(state => state.download.publicationThumbs)

function findUnlisted(idsOfFiles: string[]) {
  const ids = new Set([...Object.keys(readRecords()), ...idsOfFiles.filter(Boolean)])
  for (const publication of selectAllPublicationIterator(selectNow(selectContentPackagePublications))) {
    ids.delete(String(publication.thumbnailPublicationPageId))
  }
  return [...ids]
}
