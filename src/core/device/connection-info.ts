import {createExtensionPoint} from '#/core/extension-points'

/** Connection type for logs and analytics, such as "wifi", "4g" or "none". */
export const getConnectionType = createExtensionPoint('getConnectionType', () => 'unknown')
export const isInternetAccessible = createExtensionPoint('isInternetAccessible', () => true)
