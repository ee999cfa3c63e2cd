/** Removes a query parameter from a URL. */
export const withoutParameter = (url: string, name: string) =>
  url.replace(new RegExp(`([?&])${name}=[^&#]*&?`, 'g'), '$1').replace(/[?&](?=#|$)/, '')
