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
  /** The number of transfers, by path and then by URL. */
  private readonly duplicates = new Map<string, Map<string, number>>()

  constructor(private readonly publicationIdentifier: PublicationIdentifier) {}

  listDuplicates(files: ADownloadableFile[]) {
    const seen = new Set<string>()
    for (const {resultingPath} of files) {
      const path = watchedPath(resultingPath)
      if (seen.has(path)) this.duplicates.set(path, new Map())
      seen.add(path)
    }
  }

  recordDuplicateDownloadUrl({toFile, downloadUrl}: ReceivedFile) {
    const counts = this.duplicates.get(watchedPath(toFile))
    const address = withoutQuery(downloadUrl)
    counts?.set(address, (counts.get(address) ?? 0) + 1)
  }

  logDuplicatesIfAny() {
    const watched = [...this.duplicates].map(([path, counts]) => ({path, counts: [...counts]}))
    const clashes = watched.filter(({counts}) => counts.length > 1)
    const repeats = watched.filter(({counts}) => counts.length <= 1)
    this.log('CLASHING_DOWNLOADS', 'Clashing', {
      clashingDownloads: Object.fromEntries(clashes.map(({path, counts}) => [path, counts.map(([address]) => address)])),
    })
    this.log('DUPLICATE_DOWNLOADS', 'Duplicate', {
      duplicateDownloads: Object.fromEntries(
        repeats.map(({path, counts: [only]}) => [path, {downloadUrl: only?.[0], count: only?.[1]}]),
      ),
    })
  }

  private log(action: string, kind: string, findings: Record<string, object>) {
    if (Object.values(findings).every(paths => Object.keys(paths).length === 0)) return
    const {downloadToken, contentPackageId, publicationId} = this.publicationIdentifier
    DuplicateDownloadsLogger.debug({
      action,
      message: `${kind} downloads found in publication ${contentPackageId}/${publicationId}`,
      debugInfo: {downloadToken, contentPackageId, publicationId, ...findings},
    })
  }
}

const watchedPath = (path: string) => path.replace(DATA_DIR, '')

const loggers = new Map<string, DuplicateLogger>()

function warn(message: string, debugInfo: Record<string, unknown>) {
  DuplicateDownloadsLogger.debug({action: 'DUPLICATE_DOWNLOADS_LOGGER_WARNING', message, debugInfo})
}

/** Logs duplicate files. Each running download of an edition has its own logger. */
export const publicationDuplicatesLogger = {
  createLogger(id: PublicationIdentifier) {
    const {publicationId} = id
    if (loggers.has(publicationId)) warn('Logger already exists for publication', {publicationId})
    else loggers.set(publicationId, new DuplicateLogger(id))
  },

  listDuplicates({publicationId}: PublicationIdentifier, files: ADownloadableFile[]) {
    const logger = loggers.get(publicationId)
    if (logger) logger.listDuplicates(files)
    else warn('Logger missing to list duplicates', {publicationId, nbFiles: files.length})
  },

  recordDuplicateDownloadUrl({publicationId}: PublicationIdentifier, {toFile, downloadUrl}: ReceivedFile) {
    const logger = loggers.get(publicationId)
    if (logger) logger.recordDuplicateDownloadUrl({toFile, downloadUrl})
    else warn('Logger missing to record duplicate download url', {publicationId, toFile, downloadUrl: withoutQuery(downloadUrl)})
  },

  logDuplicatesIfAny({publicationId}: PublicationIdentifier) {
    const logger = loggers.get(publicationId)
    if (logger) logger.logDuplicatesIfAny()
    else warn('Logger missing to log duplicates', {publicationId})
    loggers.delete(publicationId)
  },
}
