import {selectAllPublicationIterator, selectContentPackagePublications} from '#/catalogue/publication-lists/list-lookups'
import {FileLog} from '#/core/file-log/file-log'
import {coversFolderPath, getPublicationPreviewPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {Store} from '#/core/store/store'
import {deletePublicationThumbs, markUnlistedThumbs} from '#/downloads/actions'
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
    const files = (await listPaths(coversFolderPath)).flatMap(path => {
      const id = /preview-(\d+)\.jpg/.exec(path)?.[1]
      return id ? {path, id} : []
    })
    const unlistedIds = findUnlistedIds(files.map(({id}) => id))
    // After this, each of these covers has a record with `unlistedSince`. An earlier time isn't overwritten.
    await Store.dispatch(markUnlistedThumbs(unlistedIds))
    const expiredIds = unlistedIds.filter(id => Date.now() - getCoverRecords()[id]!.unlistedSince! > UNLISTED_COVER_LIFETIME)
    if (!expiredIds.length) return
    await Store.dispatch(deletePublicationThumbs(expiredIds.map(thumbnailPublicationPageId => ({thumbnailPublicationPageId}))))
    // The name of a partially received file continues after that of the cover: `preview-ID.jpg.….part`.
    const partialFiles = files.filter(({path, id}) => expiredIds.includes(id) && path !== getPublicationPreviewPath(id))
    await Promise.all(partialFiles.map(({path}) => deleteFromDataFolder(path)))
  } catch (error) {
    FileLog.error('removeUnlistedCovers failed', undefined, error)
  }
}

const getCoverRecords = () => selectNow(state => state.download.publicationThumbs)

function findUnlistedIds(idsOfFiles: string[]) {
  const ids = new Set([...Object.keys(getCoverRecords()), ...idsOfFiles])
  for (const publication of selectAllPublicationIterator(selectNow(selectContentPackagePublications))) {
    ids.delete(String(publication.thumbnailPublicationPageId))
  }
  return [...ids]
}
