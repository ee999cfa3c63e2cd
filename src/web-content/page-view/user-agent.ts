import {getOrbelBackendEnvironment} from '#/backend/requests/backend-addresses'
import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-facts'
import {device} from '#/platform/device'

const values = (): Record<string, string> => ({
  PLATFORM: device.system,
  VERSION: device.appVersion,
  ENV: getOrbelBackendEnvironment(),
  IS_TABLET: isTablet() ? 'isTablet' : '',
  IS_PHONE: isTablet() ? '' : 'isPhone',
})

/** What the title adds to the user agent of everything that it loads for a page or a player. */
export function getAppContextUserAgentAppendix() {
  const known = values()
  return config.webview.userAgent?.replace(/\{(\w+)\}/g, (placeholder, name) =>
    Object.hasOwn(known, name) ? known[name]! : placeholder,
  )
}

/** What page views add to the system's own user agent. */
export const createUserAgentAddition = (addition?: string) =>
  [getAppContextUserAgentAppendix(), addition].filter(Boolean).join(' ') || undefined
