import {createSeam} from '#/core/seam'

/** "wifi", "4g", "none" and the like, as logs and analytics show it. */
export const getConnectionType = createSeam('getConnectionType', () => 'unknown')
export const isInternetAccessible = createSeam('isInternetAccessible', () => true)
