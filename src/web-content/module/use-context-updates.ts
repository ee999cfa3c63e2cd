import {type RefObject, useEffect, useEffectEvent} from 'react'

import {createUuid} from '#/platform/uuid'
import {VERSION} from '#/web-content/bridge/envelopes'
import type {WebviewContext} from '#/web-content/page-context/page-context.types'
import type {InjectableWebViewHandle} from '#/web-content/page-view/injectable-web-view.types'

import {createContextMessageScript, createContextScript} from './module-script'

/** Tells the page whenever something changed that it may know. */
export function useContextUpdates(view: RefObject<InjectableWebViewHandle | null>, context: WebviewContext, address: string) {
  const tell = useEffectEvent(() => {
    view.current?.injectJavaScript(createContextScript(context, address))
    view.current?.injectJavaScript(
      createContextMessageScript(context, address, {
        type: 'ORBELAPPSDK_CONTEXT_UPDATE',
        id: createUuid(),
        timestamp: Date.now(),
        version: VERSION,
      }),
    )
  })
  const text = JSON.stringify(context)
  useEffect(() => tell(), [text])
}
