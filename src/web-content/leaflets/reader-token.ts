import {withoutParameter} from '#/core/navigation/without-parameter'

const NAME = 'atok'

export const withReaderToken = (url: string, token?: string) => (token ? `${url}&${NAME}=${encodeURIComponent(token)}` : url)

/** As reports and logs may know an address. */
export const withoutReaderToken = (url: string) => withoutParameter(url, NAME)
