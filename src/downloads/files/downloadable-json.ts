import {getFileAddressPatterns} from '#/backend/downloads/download-session'
import {DownloadableContentFile} from '#/downloads/files/downloadable-content-file'
import {getJsonUrl} from '#/downloads/files/file-addresses'
import {getEncodingHeader} from '#/downloads/files/file-details'

abstract class DownloadableJson extends DownloadableContentFile {
  override subPriority = 1

  override get downloadUrl() {
    const patterns = getFileAddressPatterns()
    return patterns ? getJsonUrl(patterns, this.downloadId) : ''
  }

  override get customDownloadHeaders() {
    return getEncodingHeader('json')
  }
}

/** The positions of the articles on the printed pages. */
export class DownloadableCoordinates extends DownloadableJson {}

/** Editorial and tracking data of an edition, its pages and its articles. */
export class DownloadableMetaData extends DownloadableJson {}
