import type {RefObject} from 'react'
import {useDispatch, useSelector} from 'react-redux'

import type {InjectableWebViewHandle} from '#/web-content/page-view/injectable-web-view.types'
import {useDueClearing} from '#/web-content/page-view/use-due-clearing'

import {didClearOnDeviceWebappLocalStorage, selectClearOnDeviceWebappLocalStorage, type WithOnDeviceWebapp} from './clear-flags'

/** After a logout the page forgets what it kept. Answers whether that is due. */
export function useOnDeviceWebAppShouldClearLocalStorage(moduleKey: string, view: RefObject<InjectableWebViewHandle | null>) {
  const dispatch = useDispatch()
  const isDue = useSelector((state: WithOnDeviceWebapp) => selectClearOnDeviceWebappLocalStorage(state, moduleKey))
  useDueClearing(isDue, view, () => dispatch(didClearOnDeviceWebappLocalStorage(moduleKey)))
  return isDue
}
