import {type ReactNode, useEffect} from 'react'

import {subscribeToLinks} from './subscribe-to-links'

/** Opens links that the operating system passes to the app. */
export function DeeplinkHandler({children}: {children: ReactNode}) {
  useEffect(subscribeToLinks, [])
  return children
}
