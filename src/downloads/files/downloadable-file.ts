import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {increaseReceivedDownloadPublication} from '#/downloads/actions'
import type {AssetDownloadState} from '#/downloads/download.types'

type Report<Payload> = (payload: Payload) => {type: string; payload: Payload}

/**
 * A file to fetch: its path, its name on the server, and the actions that report its progress. Its URL is created from the
 * current credentials at each access, so a retry uses new credentials.
 */
export abstract class ADownloadableFile {
  readonly pubIdentifier: PublicationIdentifier
  readonly resultingPath: string
  /** Key of the file's record in its download state map. */
  readonly stateId: string
  /** The name of the file on the server and in logs. */
  readonly downloadId: string
  /** Folder into which an archive is unpacked. */
  readonly zipPath?: string
  /**
   * `priority` and `subPriority` have no effect in this app: files are fetched in the order in which they were queued. Other teams
   * rely on both, so don't remove them.
   */
  priority = 0
  subPriority = 0
  cancelable = true
  /** Paths below `zipPath` that must exist for an unpacked archive to count as complete. */
  importantAssets?: readonly string[]
  /** True for reader engines. They contain executable code, so they are never accepted with a wrong checksum. */
  isExecutable = false
  /** Whether the file is fetched through the low-priority queue. Only covers are. */
  isLowPriority = false
  /** The action that counts the file as received. Undefined for files that aren't counted. */
  increaseReceivedDownloadPublication?: typeof increaseReceivedDownloadPublication = increaseReceivedDownloadPublication

  constructor(
    pubIdentifier: PublicationIdentifier,
    resultingPath: string,
    stateId: string,
    downloadId?: string,
    zipPath?: string,
  ) {
    this.pubIdentifier = pubIdentifier
    this.resultingPath = resultingPath
    this.stateId = stateId
    this.downloadId = downloadId || stateId
    this.zipPath = zipPath
  }

  /** The order of low-priority files: the highest rank is fetched first, and 0 means that no screen shows the file. */
  get rank() {
    return 0
  }

  /** Subclasses return an empty string while there are no download credentials. */
  get downloadUrl(): string {
    throw new Error('downloadUrl has not been implemented!')
  }

  get failAction(): Report<{id: string; error: unknown}> {
    throw new Error('failAction has not been implemented!')
  }

  get unzipAction(): Report<string> | undefined {
    throw new Error('unzipAction has not been implemented!')
  }

  get startDownloadAction(): Report<string> | undefined {
    return undefined
  }

  get finishedDownloadAction(): Report<string> {
    throw new Error('finishedDownloadAction has not been implemented!')
  }

  abstract get downloadState(): AssetDownloadState | undefined

  get customDownloadHeaders(): Record<string, string> {
    return {'Accept-Encoding': 'identity'}
  }

  getExtension() {
    const name = this.resultingPath?.split('/').pop() ?? ''
    return name.includes('.') ? name.slice(name.lastIndexOf('.') + 1) : ''
  }
}
