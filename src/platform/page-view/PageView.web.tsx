import {useEffect, useImperativeHandle, useLayoutEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'

import {fileAddress} from '#/platform/files'

import {FramedPage} from './framed-page'
import {registerFramedPage, waitForServiceWorker} from './framed-pages'
import type {PageViewProps} from './page-view.types'

export function PageView({ref, uri, style, renderError, testID, accessibilityLabel, isCovered, ...settings}: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const page = useRef<FramedPage>(null)
  const [hasFailed, setFailed] = useState(false)

  useLayoutEffect(() => {
    page.current = new FramedPage(frame.current!)
    return registerFramedPage(page.current)
  }, [])

  useLayoutEffect(() => {
    page.current!.settings = {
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

  useEffect(() => page.current!.applyColorScheme(), [settings.colorScheme])

  useLayoutEffect(() => {
    let isCurrent = true
    void waitForServiceWorker().then(() => isCurrent && page.current!.load(fileAddress(uri)))
    return () => void (isCurrent = false)
  }, [uri])

  useImperativeHandle(
    ref,
    () => ({
      injectJavaScript: script => page.current?.injectJavaScript(script),
      reload: () => {
        setFailed(false)
        page.current?.reload()
      },
      goBack: () => page.current?.goBack(),
      stopLoading: () => page.current?.stopLoading(),
    }),
    [],
  )

  return (
    <View style={[styles.view, style]} testID={testID}>
      <iframe
        ref={frame}
        title={accessibilityLabel}
        inert={isCovered}
        allow="autoplay; clipboard-write; fullscreen"
        style={{...frameStyle, colorScheme: settings.colorScheme, visibility: hasFailed ? 'hidden' : undefined}}
      />
      {hasFailed && renderError && <View style={StyleSheet.absoluteFill}>{renderError()}</View>}
    </View>
  )
}

const frameStyle = {flex: 1, width: '100%', height: '100%', border: 0}
const styles = StyleSheet.create({view: {flex: 1, overflow: 'hidden'}})
