import {links} from '#/platform/links'

/**
 * Whether a page view shows the address. Another one, as "sms:", goes to whatever application takes it, unless the reader
 * didn't ask for it.
 */
export const mayLoad = (address: string, patterns = ['http://*', 'https://*'], isAskedFor = true) => {
  const isPage = address.startsWith('about:') || patterns.some(pattern => address.startsWith(pattern.replace(/\*.*$/, '')))
  if (isPage) return true
  if (isAskedFor) links.open(address).catch(error => console.warn('A link of a hosted page leads nowhere:', error))
  else console.warn('A frame of a hosted page wanted to open another application by itself')
  return false
}

/** What a script does at a touch comes a little later. */
export const AFTER_TOUCH = 5000

/** An advertisement's frame may try to open another application by itself. Android doesn't tell of frames. */
export const isByReader = ({isTopFrame, navigationType}: {isTopFrame?: boolean; navigationType?: string}, touchedAt: number) =>
  isTopFrame !== false || navigationType === 'click' || Date.now() - touchedAt < AFTER_TOUCH
