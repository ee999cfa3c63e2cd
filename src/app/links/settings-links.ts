import type {EReadingFormat} from '#/core/config/reading-formats'
import {FileLog} from '#/core/file-log/file-log'
import {selectDoubleTapToClose, setDoubleTapToClose, type SettingsState} from '#/core/settings/reader-settings'
import {isReadingFormatAvailable} from '#/core/settings/reading-format-choice'
import {Store} from '#/core/store/store'
import {switchPreferredReadingFormat} from '#/settings/display/switch-reading-format'

const logUnhandledLink = (link: string, reason: string) =>
  FileLog.warning(`Did not handle app deeplink to ${link} because ${reason}`)

/** Handles `set/PreferredReadingFormat?to=…` and `set/DoubleTapToClose?to=…`. */
export function handleSettingsLink(link: string, path: string | undefined, query: URLSearchParams) {
  const [setting] = (path ?? '').split('/').filter(Boolean)
  const value = query.get('to')
  if (!setting) return logUnhandledLink(link, 'no path was provided')

  if (setting === 'PreferredReadingFormat') {
    FileLog.log(`Handling deeplink to ${link}`)
    if (value && isReadingFormatAvailable(value)) return switchPreferredReadingFormat(value as EReadingFormat)
    return logUnhandledLink(link, `reading format "${value}" is not available for this client`)
  }
  if (setting === 'DoubleTapToClose') {
    FileLog.log(`Handling deeplink to ${link}`)
    const state = Store.getState<{settings: SettingsState}>()
    const isBoolean = value === 'true' || value === 'false'
    if (!isBoolean || !state) return
    const isEnabled = value === 'true'
    if (selectDoubleTapToClose(state) !== isEnabled) void Store.dispatch(setDoubleTapToClose(isEnabled))
    return
  }
  logUnhandledLink(link, 'no matching path handler')
}
