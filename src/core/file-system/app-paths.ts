import {DATA_DIR} from '#/core/constants'
import {toLoadableUrl} from '#/platform/files'

export const webappRootPath = `${DATA_DIR}/data/ondevicewebapp/`

export const getSharedStorageFolder = () => `${DATA_DIR}/data/sharedStorage/`

export const coversFolderPath = `${DATA_DIR}/thumbs`

/** Path of the cover image that the kiosk shows for an edition. */
export const getPublicationPreviewPath = (thumbnailPublicationPageId: number | string) =>
  `${coversFolderPath}/preview-${thumbnailPublicationPageId}.jpg`

export const readerEnginesPath = `${DATA_DIR}/data/DaziDar`
export const htmlBundleRootPath = `${DATA_DIR}/data/HTMLBundle`

/**
 * Folder of an extracted reader engine, the publisher's script that renders digital editions. Its archive has the same path plus
 * ".zip".
 */
export const getNGZipFolderPath = (readerVersion: number | string) => `${readerEnginesPath}/NG_${readerVersion}`

/** Image source for a stored file. `uri` is undefined if there is no path. */
export const getSourceUri = <Path extends string | undefined>(path: Path, query?: string) =>
  path ? {uri: toLoadableUrl(`file://${path}${query ? `?${query}` : ''}`)} : {uri: path}

export const isHttpOrHttpsProtocol = (text: string) => text.startsWith('http://') || text.startsWith('https://')

/** Path of one of the newspaper's own images, which are bundled with the app. */
export const getAssetPath = (name: string) => `asset:/custom/${name}`
