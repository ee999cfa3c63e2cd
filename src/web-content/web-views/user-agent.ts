import {getOrbelBackendEnvironment} from '#/backend/requests/backend-addresses'
import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {device} from '#/platform/device'

const getPlaceholderValues = (): Record<string, string> => ({
  PLATFORM: device.system,
  VERSION: device.appVersion,
  ENV: getOrbelBackendEnvironment(),
  IS_TABLET: isTablet() ? 'isTablet' : '',
  IS_PHONE: isTablet() ? '' : 'isPhone',
})

/** The configured text that is appended to the user agent of web views and media players. */
export function getAppContextUserAgentAppendix() {
  const placeholderValues = getPlaceholderValues()
  return config.webview.userAgent?.replace(/\{(\w+)\}/g, (placeholder, name) =>
    Object.hasOwn(placeholderValues, name) ? placeholderValues[name]! : placeholder,
  )
}

/** The text that web views append to the system's user agent. */
export const createUserAgentAddition = (addition?: string) =>
  [getAppContextUserAgentAppendix(), addition].filter(Boolean).join(' ') || undefined
