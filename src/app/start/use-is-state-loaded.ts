import {useEffect, useState} from 'react'

import {Store} from '#/core/store/store'

/** Returns whether the persisted state has loaded. Components that read the state must not be rendered before that. */
export function useIsStateLoaded() {
  const [isLoaded, setLoaded] = useState(Store.rehydrated)
  useEffect(() => void Store.waitUntilStoreIsLoaded().then(() => setLoaded(true)), [])
  return isLoaded
}
