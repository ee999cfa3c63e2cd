import {useCallback, useRef} from 'react'

import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

import {ExternalWebContentWebViewService} from './web-view-service'

/** Returns the current web view of a module, and a ref callback that registers the web view to receive messages. */
export function useBridgedView(moduleKey: string) {
  const view = useRef<InjectableWebViewHandle>(null)
  const registerView = useCallback(
    (newView: InjectableWebViewHandle) => {
      view.current = newView
      ExternalWebContentWebViewService.setWebViewRef(newView, moduleKey)
      return () => {
        view.current = null
        ExternalWebContentWebViewService.clear(moduleKey)
      }
    },
    [moduleKey],
  )
  return {view, registerView}
}
