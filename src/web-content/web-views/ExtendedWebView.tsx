import {isIos} from '#/core/device/device-info'
import {sanitizeObject} from '#/core/logging/error-entry'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {device} from '#/platform/device'
import type {PageError, PageHttpError, PageViewProps} from '#/platform/web-view/web-view.types'

import {orbelAppMessageReceiverScript as appMessageReceiverScript} from './receiver-script'
import {TransparentWebview} from './TransparentWebview'
import {createUserAgentAddition} from './user-agent'

/** Android 6 and later render web views correctly only if the opacity is below 1. Older versions need an opacity of 1. */
const FIRST_LEVEL_WITH_OPACITY = 23
const androidOpacity = (device.apiLevel ?? 0) >= FIRST_LEVEL_WITH_OPACITY ? {opacity: 0.99} : undefined
const renderingFixStyle = isIos() ? {opacity: 1} : androidOpacity

/** Logs the description as an error, and the domain as a separate warning. */
const logError = ({code, domain = 'no domain', description}: PageError) => {
  const details = {code, domain, description}
  WebviewLogger.error({
    action: 'WEBVIEW_ERROR',
    error: {message: `[${code}] ${description}`, debug: sanitizeObject(details)},
  })
  WebviewLogger.warn({action: 'WEBVIEW_ERROR', error: {code: String(code), message: `[${domain}] ${description}`}})
}

const logHttpError = (error: PageHttpError) =>
  WebviewLogger.error({
    action: 'WEBVIEW_ERROR',
    error: {message: `[${error.statusCode}] ${error.description}`, debug: sanitizeObject(error)},
  })

/** The base of all web views. `userAgentAddition` is appended to the configured user agent. */
export function ExtendedWebView({userAgentAddition, style, ...props}: PageViewProps) {
  return (
    <TransparentWebview
      {...props}
      userAgentAddition={createUserAgentAddition(userAgentAddition)}
      style={[style, renderingFixStyle]}
      injectedJavaScriptBeforeContentLoaded={appMessageReceiverScript + (props.injectedJavaScriptBeforeContentLoaded ?? '')}
      onError={error => {
        logError(error)
        props.onError?.(error)
      }}
      onHttpError={error => {
        logHttpError(error)
        props.onHttpError?.(error)
      }}
    />
  )
}
