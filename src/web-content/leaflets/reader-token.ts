const PARAMETER = '&atok='

export const withReaderToken = (url: string, token?: string) => (token ? url + PARAMETER + encodeURIComponent(token) : url)

/** As reports and logs may know an address. */
export const withoutReaderToken = (url: string) => url.replace(/([?&])atok=[^&#]*&?/g, '$1').replace(/[?&](?=#|$)/, '')
