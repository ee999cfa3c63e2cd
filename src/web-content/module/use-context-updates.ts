import {type RefObject, useEffect, useEffectEvent} from 'react'

import {createUuid} from '#/platform/uuid'
import {VERSION} from '#/web-content/bridge/create-messages'
import type {WebviewContext} from '#/web-content/page-context/page-context.types'
import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

import {createContextMessageScript, createContextScript} from './module-script'

/**
 * Sends each change of the context to the page. The script also depends on the URL, because only the publisher's own pages
 * receive tokens.
 */
export function useContextUpdates(view: RefObject<InjectableWebViewHandle | null>, context: WebviewContext, currentUrl: string) {
  const script = createContextScript(context, currentUrl)
  const sendContext = useEffectEvent(() => {
    // The first script updates the context object of the page. The second one notifies the page's listeners.
    view.current?.injectJavaScript(script)
    view.current?.injectJavaScript(
      createContextMessageScript(context, currentUrl, {
        type: 'ORBELAPPSDK_CONTEXT_UPDATE',
        id: createUuid(),
        timestamp: Date.now(),
        version: VERSION,
      }),
    )
  })
  useEffect(() => sendContext(), [script])
}
