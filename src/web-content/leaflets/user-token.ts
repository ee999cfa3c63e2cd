import {removeQueryParameter} from '#/core/navigation/remove-query-parameter'

const NAME = 'atok'

export const addUserToken = (url: string, token?: string) => (token ? `${url}&${NAME}=${encodeURIComponent(token)}` : url)

/** Removes the user's token from a URL, so that the URL can be logged or sent to analytics. */
export const removeUserToken = (url: string) => removeQueryParameter(url, NAME)
