import {useEffect, useEffectEvent, useRef} from 'react'
import {useSelector} from 'react-redux'

import {selectEmail} from '#/backend/user/user-selectors'

/** For a page that stayed open: it still shows, and would store again, what the reader before did in it. */
export function useOtherReader(onChange: () => void) {
  const email = useSelector(selectEmail)
  const known = useRef(email)
  const tell = useEffectEvent(onChange)
  useEffect(() => {
    if (!email) return
    if (known.current && known.current !== email) tell()
    known.current = email
  }, [email])
}
