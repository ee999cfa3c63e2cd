import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {links} from '#/platform/links'

/** Opens the link outside the app, or the fallback URL if that fails. Errors are only logged. */
export async function openExternalLink(url: string, fallbackUrl?: string) {
  try {
    await links.open(url)
    return reportEvent(EAnalyticsEvent.OPENED_EXTERNAL_LINK, {url, useFallback: false})
  } catch (error) {
    FileLog.error('External link settings url could not be opened', {url}, error)
  }
  if (!fallbackUrl) return
  try {
    await links.open(fallbackUrl)
    reportEvent(EAnalyticsEvent.OPENED_EXTERNAL_LINK, {url, fallbackUrl, useFallback: true})
  } catch (error) {
    FileLog.error('External link settings fallbackUrl could not be opened', {fallbackUrl}, error)
  }
}
