import {DATA_DIR} from '#/core/constants'
import {fileAddress} from '#/platform/files'

export const webappRootPath = `${DATA_DIR}/data/ondevicewebapp/`

export const getSharedStorageFolder = () => `${DATA_DIR}/data/sharedStorage/`

export const coversFolderPath = `${DATA_DIR}/thumbs`

/** The cover of an edition in the kiosk. */
export const getPublicationPreviewPath = (thumbnailPublicationPageId: number | string) =>
  `${coversFolderPath}/preview-${thumbnailPublicationPageId}.jpg`

export const nextGenRootPath = `${DATA_DIR}/data/DaziDar`
export const htmlBundleRootPath = `${DATA_DIR}/data/HTMLBundle`

/** The extracted reader engine; its archive is this path and ".zip". */
export const getNGZipFolderPath = (readerVersion: number | string) => `${nextGenRootPath}/NG_${readerVersion}`

/** A stored file as image views take it; an empty path is no image. */
export const getSourceUri = <Path extends string | undefined>(path: Path, query?: string) =>
  path ? {uri: fileAddress(`file://${path}${query ? `?${query}` : ''}`)} : {uri: path}

export const isHttpOrHttpsProtocol = (text: string) => text.startsWith('http://') || text.startsWith('https://')

/** An own asset of the title: a logo or picture shipped with the application. */
export const getAssetPath = (name: string) => `asset:/custom/${name}`
