import {withoutParameter} from '#/core/navigation/without-parameter'

const NAME = 'atok'

export const withReaderToken = (url: string, token?: string) => (token ? `${url}&${NAME}=${encodeURIComponent(token)}` : url)

/** The address for reports and logs, without the user's token. */
export const withoutReaderToken = (url: string) => withoutParameter(url, NAME)
