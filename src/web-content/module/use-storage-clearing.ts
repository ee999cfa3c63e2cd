import {useIsFocused} from '@react-navigation/native'
import {type RefObject, useCallback, useEffect, useRef} from 'react'
import {useDispatch, useSelector} from 'react-redux'

import {selectLoggedIn} from '#/backend/user/user-selectors'
import {findModulesOfSite} from '#/web-content/addresses/modules-of-site'
import type {InjectableWebViewHandle} from '#/web-content/page-view/injectable-web-view.types'
import {useDueClearing} from '#/web-content/page-view/use-due-clearing'

import {
  didClearExternalWebContentLocalStorage,
  shouldClearExternalWebContentLocalStorage,
  type WithExternalWebContent,
} from './module-state'

/** After a logout the module's pages forget what they kept. Answers whether that is due. */
export function useClearingAfterLogout(moduleKey: string, address: string, view: RefObject<InjectableWebViewHandle | null>) {
  const dispatch = useDispatch()
  const isDue = useSelector((state: WithExternalWebContent) => shouldClearExternalWebContentLocalStorage(state, moduleKey))
  useDueClearing(isDue, view, async () => {
    dispatch(didClearExternalWebContentLocalStorage(moduleKey))
    // A module that is first opened later would take from the next reader what he has in this one.
    for (const key of await findModulesOfSite(address)) dispatch(didClearExternalWebContentLocalStorage(key))
  })
  return isDue
}

/** Pages keep nothing about a reader who isn't logged in. Gives what to call once a page has loaded far enough. */
export function useClearingForAnonymousReaders(view: RefObject<InjectableWebViewHandle | null>) {
  const isFocused = useIsFocused()
  const isLoggedIn = useSelector(selectLoggedIn)
  const isDone = useRef(false)

  useEffect(() => {
    if (!isLoggedIn) isDone.current = false
  }, [isLoggedIn])
  useEffect(() => {
    if (isFocused && !isLoggedIn) view.current?.clearWebviewLocalStorage()
  }, [isFocused, isLoggedIn, view])

  return useCallback(() => {
    if (isLoggedIn || isDone.current) return
    isDone.current = true
    view.current?.clearWebviewLocalStorage()
  }, [isLoggedIn, view])
}
