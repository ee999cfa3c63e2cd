import {type ReactNode, useEffect} from 'react'

import {followLinks} from './follow-links'

/** Follows the links that the system delivers for as long as it is drawn. */
export function DeeplinkHandler({children}: {children: ReactNode}) {
  useEffect(followLinks, [])
  return children
}
