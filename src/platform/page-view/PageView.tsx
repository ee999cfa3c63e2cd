import {useImperativeHandle, useRef, useState} from 'react'
import {WebView} from 'react-native-webview'

import type {PageViewProps} from './page-view.types'
import {isByReader, mayLoad} from './may-load'
import {isFromLoadedPage} from './page-origin'
import {strictScript} from './strict-script'

const OVER_SCROLL = 'never'
const DECELERATION = 0.985

export function PageView({
  ref,
  uri,
  headers,
  originWhitelist,
  colorScheme: _colorScheme,
  isCovered: _isCovered,
  userAgentAddition,
  onMessage,
  onShouldStartLoadWithRequest,
  onNavigationStateChange,
  onLoadProgress,
  onLoadEnd,
  onError,
  onHttpError,
  onOpenWindow,
  onFileDownload,
  onContentProcessDidTerminate,
  onTouchStart,
  onScroll,
  renderError,
  injectedJavaScriptBeforeContentLoaded,
  injectedJavaScript,
  ...props
}: PageViewProps) {
  const view = useRef<WebView>(null)
  const address = useRef(uri)
  const touchedAt = useRef(-Infinity)
  // Android can't revive a view whose process has gone.
  const [revivals, setRevivals] = useState(0)

  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: script => view.current?.injectJavaScript(strictScript(script)),
      reload: () => view.current?.reload(),
      goBack: () => view.current?.goBack(),
      stopLoading: () => view.current?.stopLoading(),
    }),
    [],
  )

  return (
    <WebView
      allowsLinkPreview={false}
      {...props}
      key={revivals}
      ref={view}
      // Android takes headers that are named but absent for a list.
      source={headers ? {uri, headers} : {uri}}
      applicationNameForUserAgent={userAgentAddition}
      javaScriptEnabled
      injectedJavaScriptBeforeContentLoaded={strictScript(injectedJavaScriptBeforeContentLoaded)}
      injectedJavaScript={strictScript(injectedJavaScript)}
      domStorageEnabled
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      overScrollMode={OVER_SCROLL}
      decelerationRate={DECELERATION}
      // By itself the library would open no application that the build doesn't name: `mayLoad` does.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={request =>
        mayLoad(request.url, originWhitelist, isByReader(request, touchedAt.current)) &&
        (onShouldStartLoadWithRequest?.(request) ?? true)
      }
      // Without a listener the page has no way to post.
      onMessage={({nativeEvent: {data, url}}) => isFromLoadedPage(url, address.current) && onMessage?.({data, url})}
      onLoadStart={({nativeEvent}) => void (address.current = nativeEvent.url)}
      onNavigationStateChange={navigation => {
        address.current = navigation.url
        onNavigationStateChange?.(navigation)
      }}
      onLoadProgress={({nativeEvent}) => onLoadProgress?.(nativeEvent.progress)}
      onLoadEnd={onLoadEnd && (() => onLoadEnd())}
      onError={({nativeEvent: {code, domain, description}}) => onError?.({code, domain, description})}
      onHttpError={({nativeEvent: {statusCode, description}}) => onHttpError?.({statusCode, description})}
      onOpenWindow={onOpenWindow && (({nativeEvent}) => onOpenWindow(nativeEvent))}
      onFileDownload={onFileDownload && (({nativeEvent}) => onFileDownload(nativeEvent))}
      onContentProcessDidTerminate={onContentProcessDidTerminate && (() => onContentProcessDidTerminate())}
      onRenderProcessGone={() => {
        setRevivals(count => count + 1)
        onContentProcessDidTerminate?.()
      }}
      onTouchStart={() => {
        touchedAt.current = Date.now()
        onTouchStart?.()
      }}
      onScroll={onScroll && (({nativeEvent: {contentOffset}}) => onScroll(contentOffset))}
      renderError={renderError && (() => <>{renderError()}</>)}
    />
  )
}
