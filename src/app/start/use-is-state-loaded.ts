import {useEffect, useState} from 'react'

import {Store} from '#/core/store/store'

/** Components that read the state are rendered only after the persisted state has loaded. */
export function useIsStateLoaded() {
  const [isLoaded, setLoaded] = useState(Store.rehydrated)
  useEffect(() => void Store.waitUntilStoreIsLoaded().then(() => setLoaded(true)), [])
  return isLoaded
}
