import {links} from '#/platform/links'

/**
 * Whether a page view may load the address. Addresses of other apps, such as `sms:`, are opened in those apps, unless no user
 * gesture caused the request.
 */
export const mayLoad = (address: string, patterns = ['http://*', 'https://*'], isAskedFor = true) => {
  const isPage = address.startsWith('about:') || patterns.some(pattern => address.startsWith(pattern.replace(/\*.*$/, '')))
  if (isPage) return true
  if (isAskedFor) links.open(address).catch(error => console.warn('A link of a hosted page leads nowhere:', error))
  else console.warn('A frame of a hosted page wanted to open another application by itself')
  return false
}

/** How long after a touch a request of a script still counts as caused by the user, in milliseconds. */
export const GESTURE_TIME = 5000

/**
 * Prevents ads in frames from opening other apps without a user gesture. Android doesn't report whether a request comes from a
 * frame.
 */
export const isByUser = ({isTopFrame, navigationType}: {isTopFrame?: boolean; navigationType?: string}, touchedAt: number) =>
  isTopFrame !== false || navigationType === 'click' || Date.now() - touchedAt < GESTURE_TIME
