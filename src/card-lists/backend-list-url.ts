import {getBaseUrl} from '#/backend/requests/backend-addresses'

/**
 * Returns the URL only if it belongs to the backend. Any web page can contain a link that opens card lists in the app, and the
 * request for the lists contains data about the user.
 */
export const getBackendListUrl = (url?: string) => (url?.startsWith(getBaseUrl()) ? url : undefined)
