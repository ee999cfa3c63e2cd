import {getBaseUrl} from '#/backend/requests/backend-addresses'

/** Any page may send a link that names lists, and whoever answers for them learns of the reader's session. */
export const getOwnListAddress = (url?: string) => (url?.startsWith(getBaseUrl()) ? url : undefined)
