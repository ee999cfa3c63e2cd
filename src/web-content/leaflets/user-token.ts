import {removeQueryParameter} from '#/core/navigation/remove-query-parameter'

const TOKEN_PARAMETER = 'atok'

export const addUserToken = (url: string, token?: string) =>
  token ? `${url}&${TOKEN_PARAMETER}=${encodeURIComponent(token)}` : url

/** Removes the user's token from a URL, so that the URL can be logged or sent to analytics. */
export const removeUserToken = (url: string) => removeQueryParameter(url, TOKEN_PARAMETER)
