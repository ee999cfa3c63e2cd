import {type RefObject, useEffect} from 'react'
import {useDispatch, useSelector} from 'react-redux'

import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

import {didClearOnDeviceWebappLocalStorage, selectClearOnDeviceWebappLocalStorage, type WithOnDeviceWebapp} from './clear-flags'

/** Web pages that are stored on the device load within this time, in milliseconds. */
const LOAD_TIME_MILLIS = 1000

/** After a logout, clears the page's local storage. Returns whether the next page to load must clear it first. */
export function useOnDeviceWebAppShouldClearLocalStorage(moduleKey: string, view: RefObject<InjectableWebViewHandle | null>) {
  const dispatch = useDispatch()
  const shouldClear = useSelector((state: WithOnDeviceWebapp) => selectClearOnDeviceWebappLocalStorage(state, moduleKey))
  useEffect(() => {
    if (!shouldClear) return
    view.current?.clearWebviewLocalStorage()
    // A page that is still loading can't be cleared yet, so it clears its storage itself while the flag is set.
    const timer = setTimeout(() => dispatch(didClearOnDeviceWebappLocalStorage(moduleKey)), LOAD_TIME_MILLIS)
    return () => clearTimeout(timer)
  }, [dispatch, shouldClear, moduleKey, view])
  return shouldClear
}
