import {useEffect, useState} from 'react'

import {Store} from '#/core/store/store'

/** Nothing that reads the state is drawn before the stored one is there. */
export function useIsStateLoaded() {
  const [isLoaded, setLoaded] = useState(Store.rehydrated)
  useEffect(() => void Store.waitUntilStoreIsLoaded().then(() => setLoaded(true)), [])
  return isLoaded
}
