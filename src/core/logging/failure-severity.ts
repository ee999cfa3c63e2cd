import {isInternetAccessible} from '#/core/device/connection-facts'
import {isLostConnection} from '#/platform/lost-connection'

/** How a call that failed is logged: to be off line is no error. */
export const failureSeverity = (error: unknown) => (isLostConnection(error) || !isInternetAccessible() ? 'warn' : 'error')
