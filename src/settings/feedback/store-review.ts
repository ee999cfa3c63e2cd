import {config} from '#/core/config/config'
import {isAndroid} from '#/core/device/device-info'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {FeedbackLogger} from '#/core/logging/typed-loggers'
import {device} from '#/platform/device'
import {links} from '#/platform/links'

/**
 * Returns the URL of the app's page in the store app. On Android, also returns a URL for the browser, in case there is no store
 * app.
 */
function getStoreReviewUrls(): {url: string; fallbackUrl?: string} | undefined {
  if (isAndroid()) {
    const query = `id=${device.bundleId}&showAllReviews=true`
    return {url: `market://details?${query}`, fallbackUrl: `https://play.google.com/store/apps/details?${query}`}
  }
  if (!config.appleAppID) return undefined
  return {url: `https://apps.apple.com/app/apple-store/id${config.appleAppID}?action=write-review`}
}

/** Returns whether a store page was opened. */
export async function openStoreReviewPage() {
  const urls = getStoreReviewUrls()
  if (!urls) {
    FeedbackLogger.warn({
      action: 'STORE_REVIEW_PAGE_NOT_ADDRESSABLE',
      message: 'This app cannot address a store review page, so the reader was not sent anywhere',
      debugInfo: {platform: device.system},
    })
    return false
  }
  const {url, fallbackUrl} = urls
  const error = await tryToOpen(url)
  if (!error) return true
  if (!fallbackUrl) {
    logFailure(error, 'Could not open the store review page', {url})
    return false
  }

  FeedbackLogger.warn({
    action: 'STORE_REVIEW_PAGE_FALLBACK_USED',
    message: 'Could not open the store app, falling back to the store review page in the browser',
    debugInfo: {url, fallbackUrl},
  })
  const fallbackError = await tryToOpen(fallbackUrl)
  if (fallbackError) logFailure(fallbackError, 'Could not open the store review page in the browser', {fallbackUrl})
  return !fallbackError
}

/** Returns the error if the URL can't be opened. */
const tryToOpen = (url: string) =>
  links.open(url).then(
    () => undefined,
    error => error ?? new Error('unknown'),
  )

function logFailure(error: unknown, message: string, debugInfo: Record<string, unknown>) {
  FeedbackLogger.error({action: 'STORE_REVIEW_PAGE_OPEN_FAILED', error: errorToLogEntry(error, {message}), debugInfo})
}
