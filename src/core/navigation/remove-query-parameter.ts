export const removeQueryParameter = (url: string, name: string) =>
  url.replace(new RegExp(`([?&])${name}=[^&#]*&?`, 'g'), '$1').replace(/[?&](?=#|$)/, '')
