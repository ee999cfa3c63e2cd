import {useIsFocused} from '@react-navigation/native'
import {type RefObject, useCallback, useEffect, useRef} from 'react'
import {useSelector} from 'react-redux'

import {selectLoggedIn} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'
import {webStorage} from '#/platform/web-view/web-storage'
import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

import {shouldClearExternalWebContentLocalStorage, type WithExternalWebContent} from './module-state'

/**
 * After a logout, clears the local storage of the current page. Returns true until a page has reported that it has cleared its
 * storage. Pages that load in the meantime must clear it first.
 */
export function useStorageClearingAfterLogout(moduleKey: string, view: RefObject<InjectableWebViewHandle | null>) {
  const isClearingRequested = useSelector((state: WithExternalWebContent) =>
    shouldClearExternalWebContentLocalStorage(state, moduleKey),
  )
  // `webStorage` only exists in browsers. Each user has their own web storage there, so it isn't cleared.
  const shouldClear = isClearingRequested && !webStorage
  useEffect(() => {
    if (shouldClear) view.current?.clearWebviewLocalStorage()
  }, [shouldClear, view])
  return shouldClear
}

/**
 * While no user is signed in, clears the local storage whenever the user opens the tab, and once while the first page loads.
 * Call the returned function when a page can run scripts.
 */
export function useStorageClearingForGuests(view: RefObject<InjectableWebViewHandle | null>) {
  const isFocused = useIsFocused()
  const isLoggedIn = useSelector(selectLoggedIn)
  const hasClearedDuringLoad = useRef(false)
  // This must be synchronous. Otherwise, it would also delete what the page stores while it loads.
  const clearUnlessSignedIn = useCallback(() => {
    // `isLoggedIn` may be outdated here, because the user may have signed in since the last render.
    const isSignedInHere = selectLoggedIn(Store.getState() ?? {})
    // If the user has signed in in another window, the storage already contains their data, but this window may not know it yet.
    const hasUser = isSignedInHere || webStorage?.belongsToSignedInUser()
    if (!hasUser) view.current?.clearWebviewLocalStorage()
  }, [view])

  // After a sign-out, the next page that loads clears the storage once more.
  useEffect(() => {
    if (!isLoggedIn) hasClearedDuringLoad.current = false
  }, [isLoggedIn])
  useEffect(() => {
    if (isFocused && !isLoggedIn) clearUnlessSignedIn()
  }, [clearUnlessSignedIn, isFocused, isLoggedIn])

  // This is called repeatedly while a page loads, but clears the storage only once.
  return useCallback(() => {
    if (isLoggedIn || hasClearedDuringLoad.current) return
    hasClearedDuringLoad.current = true
    clearUnlessSignedIn()
  }, [clearUnlessSignedIn, isLoggedIn])
}
