/** The address as it was before this parameter came to its query. */
export const withoutParameter = (url: string, name: string) =>
  url.replace(new RegExp(`([?&])${name}=[^&#]*&?`, 'g'), '$1').replace(/[?&](?=#|$)/, '')
