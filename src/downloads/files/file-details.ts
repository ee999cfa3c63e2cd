import {isTablet} from '#/core/device/device-info'
import {Store} from '#/core/store/store'
import type {AssetDownloadState, DownloadState, WithDownloads} from '#/downloads/download.types'

type FileMap = Exclude<keyof DownloadState, 'confirmQueue' | 'publications'>

/** The current record of a file. */
export const getFileRecord = (map: FileMap, stateId: string): AssetDownloadState | undefined =>
  Store.getState<WithDownloads>()?.download[map][stateId]

/** HTML pages have a layout for phones and one for tablets. */
export const getDeviceKind = () => (isTablet() ? 'tablet' : 'phone')

/** Text files may be sent compressed, other files must not be. */
export const getEncodingHeader = (type: string): Record<string, string> => ({
  'Accept-Encoding': /(json|html)$/i.test(type) ? 'gzip' : 'identity',
})
