import {removeQueryParameter} from '#/core/navigation/remove-query-parameter'

const NAME = 'atok'

export const addUserToken = (url: string, token?: string) => (token ? `${url}&${NAME}=${encodeURIComponent(token)}` : url)

/** The address for reports and logs, without the user's token. */
export const removeUserToken = (url: string) => removeQueryParameter(url, NAME)
