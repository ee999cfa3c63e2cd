import {createSeam} from '#/core/seam'

/** Connection type for logs and analytics, such as "wifi", "4g" or "none". */
export const getConnectionType = createSeam('getConnectionType', () => 'unknown')
export const isInternetAccessible = createSeam('isInternetAccessible', () => true)
