import {useCallback, useRef} from 'react'

import type {InjectableWebViewHandle} from '#/web-content/page-view/injectable-web-view.types'

import {ExternalWebContentWebViewService} from './web-view-service'

/** The page view that a module shows now, and the ref by which messages find it. */
export function useBridgedView(moduleKey: string) {
  const view = useRef<InjectableWebViewHandle>(null)
  const keepView = useCallback(
    (next: InjectableWebViewHandle) => {
      view.current = next
      ExternalWebContentWebViewService.setWebViewRef(next, moduleKey)
      return () => {
        view.current = null
        ExternalWebContentWebViewService.clear(moduleKey)
      }
    },
    [moduleKey],
  )
  return {view, keepView}
}
