import {isInternetAccessible} from '#/core/device/connection-info'
import {isLostConnection} from '#/platform/lost-connection'

/** Log level for a failed request: being offline isn't an error. */
export const failureSeverity = (error: unknown) => (isLostConnection(error) || !isInternetAccessible() ? 'warn' : 'error')
