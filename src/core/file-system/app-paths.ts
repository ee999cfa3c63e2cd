import {join} from './posix-path'
import {resolveDataDirPath} from './paths'

const data = (relative: string) => resolveDataDirPath(join('data', relative))

export const webappRootPath = data('data/ondevicewebapp/')

export const getSharedStorageFolder = () => data('data/sharedStorage/')

/** The cover of an edition in the kiosk. */
export const getPublicationPreviewPath = (thumbnailPublicationPageId: number | string) =>
  data(`thumbs/preview-${thumbnailPublicationPageId}.jpg`)

/** The extracted reader engine; its archive is this path and ".zip". */
export const getNGZipFolderPath = (readerVersion: number | string) => data(`data/DaziDar/NG_${readerVersion}`)

export const isHttpOrHttpsProtocol = (text: string) => text.startsWith('http://') || text.startsWith('https://')

export const isUrlEncoded = (text: string) => text.includes('%')

/** An own asset of the title: a logo or picture shipped with the application. */
export const getAssetPath = (name: string) => `asset:/custom/${name}`

/** The same asset for native players on Android. */
export const getNativeAssetPath = (name: string) => `file:///android_asset/custom/${name}`
