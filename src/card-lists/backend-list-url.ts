import {getBaseUrl} from '#/backend/requests/backend-addresses'

/**
 * Returns the URL only if it belongs to the backend. Any web page can open a link to card lists, and the request for them
 * contains data about the user.
 */
export const getBackendListUrl = (url?: string) => (url?.startsWith(getBaseUrl()) ? url : undefined)
