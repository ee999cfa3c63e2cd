import {useCallback, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'

import {toLoadableUrl} from '#/platform/files'

import {FramedView} from './framed-view'
import type {PageViewProps} from './web-view.types'

export function PageView({ref, uri, style, renderError, testID, accessibilityLabel, isCovered, ...settings}: PageViewProps) {
  const container = useRef<HTMLDivElement>(null)
  const webView = useRef<FramedView>(null)
  const [hasFailed, setFailed] = useState(false)

  useLayoutEffect(() => {
    const newView = new FramedView(container.current!)
    webView.current = newView
    return () => newView.close()
  }, [])

  useLayoutEffect(() => {
    webView.current!.setTitle(accessibilityLabel)
    webView.current!.settings = {
      ...settings,
      // Hides the error as soon as another page loads, or when the user goes back.
      onLoadProgress: progress => {
        setFailed(false)
        settings.onLoadProgress?.(progress)
      },
      onError: error => {
        setFailed(true)
        settings.onError?.(error)
      },
    }
  })

  useEffect(() => webView.current!.applyColorScheme(), [settings.colorScheme])

  useLayoutEffect(() => webView.current!.open(toLoadableUrl(uri)), [uri])

  const reload = useCallback(() => {
    setFailed(false)
    webView.current?.reload()
  }, [])

  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: script => webView.current?.injectJavaScript(script),
      reload,
      goBack: () => webView.current?.goBack(),
      stopLoading: () => webView.current?.stopLoading(),
    }),
    [reload],
  )

  const {colorScheme} = settings
  return (
    <View style={[styles.view, style]} testID={testID}>
      <div ref={container} inert={isCovered} style={{flex: 1, colorScheme, visibility: hasFailed ? 'hidden' : undefined}} />
      {hasFailed && renderError && <PageError {...{renderError, reload}} />}
    </View>
  )
}

type PageErrorProps = {renderError: NonNullable<PageViewProps['renderError']>; reload: () => void}

const PageError = ({renderError, reload}: PageErrorProps) => <View style={StyleSheet.absoluteFill}>{renderError(reload)}</View>

const styles = StyleSheet.create({view: {flex: 1, overflow: 'hidden'}})
