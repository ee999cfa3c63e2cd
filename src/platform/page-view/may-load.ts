import {links} from '#/platform/links'

/** Whether a page view shows the address. Another one, as "sms:", goes to whatever application takes it. */
export const mayLoad = (address: string, patterns = ['http://*', 'https://*']) => {
  const isPage = address.startsWith('about:') || patterns.some(pattern => address.startsWith(pattern.replace(/\*.*$/, '')))
  if (!isPage) links.open(address).catch(error => console.warn('A link of a hosted page leads nowhere:', error))
  return isPage
}
