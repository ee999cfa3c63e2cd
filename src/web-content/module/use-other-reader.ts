import {useEffect, useEffectEvent, useRef} from 'react'
import {useSelector} from 'react-redux'

import {selectEmail, selectSubscriptionUserReference} from '#/backend/user/user-selectors'

import {isOtherReader} from './other-reader'

/** For a page that stayed open: it still shows, and would store again, what the reader before did in it. */
export function useOtherReader(onChange: () => void) {
  const email = useSelector(selectEmail)
  const reference = useSelector(selectSubscriptionUserReference)
  const known = useRef({email, reference})
  const tell = useEffectEvent(onChange)
  useEffect(() => {
    if (!email) return
    const now = {email, reference}
    if (isOtherReader(known.current, now)) tell()
    known.current = now
  }, [email, reference])
}
