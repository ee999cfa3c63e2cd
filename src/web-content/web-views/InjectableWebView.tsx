import {type Ref, useImperativeHandle, useRef} from 'react'
import {StyleSheet} from 'react-native'

import {FileLog} from '#/core/file-log/file-log'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import type {PageViewHandle, PageViewProps} from '#/platform/web-view/web-view.types'

import {ExtendedWebView} from './ExtendedWebView'
import type {InjectableWebViewHandle} from './injectable-web-view.types'
import {createClearingScript, createInjectedScript, createReplacementScript} from './injected-scripts'
import {createDeliveryScript} from './receiver-script'

type Props = Omit<PageViewProps, 'ref' | 'injectedJavaScript'> & {
  ref?: Ref<InjectableWebViewHandle>
  iOSSwipeGesturesEnabled?: boolean
  disableZoom?: boolean
  /** Set this if the URL contains credentials, so that it isn't logged. */
  isAddressSecret?: boolean
}

/** A web view that exchanges messages with its page. */
export function InjectableWebView({
  ref,
  iOSSwipeGesturesEnabled,
  disableZoom = false,
  isAddressSecret,
  injectedJavaScriptBeforeContentLoaded,
  ...props
}: Props) {
  const view = useRef<PageViewHandle>(null)
  const script = createInjectedScript(injectedJavaScriptBeforeContentLoaded, disableZoom)

  useImperativeHandle(ref, () => {
    const injectJavaScript = (text: string) => view.current?.injectJavaScript(text)
    return {
      injectJavaScript,
      callWebviewFunction: (message, recipientUrl) => injectJavaScript(createDeliveryScript(message, recipientUrl)),
      clearWebviewLocalStorage: () => injectJavaScript(createClearingScript()),
      goBackIfNotOn: url => url && injectJavaScript(createReplacementScript(url)),
      goBack: () => view.current?.goBack(),
      stopLoading: () => view.current?.stopLoading(),
    }
  }, [])

  return (
    <ExtendedWebView
      scalesPageToFit
      {...props}
      ref={view}
      style={[styles.full, props.style]}
      allowsBackForwardNavigationGestures={iOSSwipeGesturesEnabled}
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      onError={error => {
        FileLog.log('InjectableWebView onError', error)
        props.onError?.(error)
      }}
      onContentProcessDidTerminate={() => {
        const debugInfo = {trigger: 'onContentProcessDidTerminate', uri: isAddressSecret ? undefined : props.uri}
        WebviewLogger.warn({action: 'RELOAD', message: 'InjectableWebview reloading', debugInfo})
        // If `onProcessKilled` is set, the caller opens the displayed page again.
        if (!props.onProcessKilled) view.current?.reload()
        props.onContentProcessDidTerminate?.()
      }}
    />
  )
}

const styles = StyleSheet.create({full: {flex: 1}})
