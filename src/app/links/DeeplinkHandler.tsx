import {type ReactNode, useEffect} from 'react'

import {followLinks} from './follow-links'

/** Handles links from the operating system while mounted. */
export function DeeplinkHandler({children}: {children: ReactNode}) {
  useEffect(followLinks, [])
  return children
}
