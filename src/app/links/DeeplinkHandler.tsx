import {type ReactNode, useEffect} from 'react'

import {followLinks} from './follow-links'

/** Opens links that the operating system passes to the app. */
export function DeeplinkHandler({children}: {children: ReactNode}) {
  useEffect(followLinks, [])
  return children
}
