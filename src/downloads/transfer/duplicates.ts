import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {DATA_DIR} from '#/core/constants'
import {DuplicateDownloadsLogger} from '#/core/logging/typed-loggers'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {withoutQuery} from '#/downloads/transfer/transfer-failure'

interface ReceivedFile {
  toFile: string
  downloadUrl: string
}

/** Finds paths that the file list of an edition contains more than once, and logs the URLs from which they were fetched. */
class DuplicateLogger {
  /** The number of transfers of each duplicate file, by path and then by URL. */
  private readonly duplicates = new Map<string, Map<string, number>>()

  constructor(private readonly publicationIdentifier: PublicationIdentifier) {}

  listDuplicates(files: ADownloadableFile[]) {
    const knownPaths = new Set<string>()
    for (const {resultingPath} of files) {
      const path = getRelativePath(resultingPath)
      if (knownPaths.has(path)) this.duplicates.set(path, new Map())
      knownPaths.add(path)
    }
  }

  recordDuplicateDownloadUrl({toFile, downloadUrl}: ReceivedFile) {
    const counts = this.duplicates.get(getRelativePath(toFile))
    const url = withoutQuery(downloadUrl)
    counts?.set(url, (counts.get(url) ?? 0) + 1)
  }

  logDuplicatesIfAny() {
    const clashingDownloads: Record<string, string[]> = {}
    const duplicateDownloads: Record<string, {downloadUrl?: string; count?: number}> = {}
    for (const [path, countsByUrl] of this.duplicates) {
      const [downloadUrl] = countsByUrl.keys()
      const [count] = countsByUrl.values()
      // Files from different URLs overwrite each other.
      if (countsByUrl.size > 1) clashingDownloads[path] = [...countsByUrl.keys()]
      else duplicateDownloads[path] = {downloadUrl, count}
    }
    if (Object.keys(clashingDownloads).length) this.log('CLASHING_DOWNLOADS', 'Clashing', {clashingDownloads})
    if (Object.keys(duplicateDownloads).length) this.log('DUPLICATE_DOWNLOADS', 'Duplicate', {duplicateDownloads})
  }

  private log(action: string, kind: string, duplicatesByPath: Record<string, object>) {
    const {downloadToken, contentPackageId, publicationId} = this.publicationIdentifier
    DuplicateDownloadsLogger.debug({
      action,
      message: `${kind} downloads found in publication ${contentPackageId}/${publicationId}`,
      debugInfo: {downloadToken, contentPackageId, publicationId, ...duplicatesByPath},
    })
  }
}

const getRelativePath = (path: string) => path.replace(DATA_DIR, '')

const loggers = new Map<string, DuplicateLogger>()

function logWarning(message: string, debugInfo: Record<string, unknown>) {
  DuplicateDownloadsLogger.debug({action: 'DUPLICATE_DOWNLOADS_LOGGER_WARNING', message, debugInfo})
}

/** Logs duplicate files. Each running download of an edition has its own logger. */
export const publicationDuplicatesLogger = {
  createLogger(id: PublicationIdentifier) {
    const {publicationId} = id
    if (loggers.has(publicationId)) logWarning('Logger already exists for publication', {publicationId})
    else loggers.set(publicationId, new DuplicateLogger(id))
  },

  listDuplicates({publicationId}: PublicationIdentifier, files: ADownloadableFile[]) {
    const logger = loggers.get(publicationId)
    if (logger) logger.listDuplicates(files)
    else logWarning('Logger missing to list duplicates', {publicationId, nbFiles: files.length})
  },

  recordDuplicateDownloadUrl({publicationId}: PublicationIdentifier, {toFile, downloadUrl}: ReceivedFile) {
    const logger = loggers.get(publicationId)
    if (logger) logger.recordDuplicateDownloadUrl({toFile, downloadUrl})
    else
      logWarning('Logger missing to record duplicate download url', {
        publicationId,
        toFile,
        downloadUrl: withoutQuery(downloadUrl),
      })
  },

  logDuplicatesIfAny({publicationId}: PublicationIdentifier) {
    const logger = loggers.get(publicationId)
    if (logger) logger.logDuplicatesIfAny()
    else logWarning('Logger missing to log duplicates', {publicationId})
    loggers.delete(publicationId)
  },
}
