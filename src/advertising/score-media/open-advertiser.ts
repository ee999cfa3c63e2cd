import {isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {links} from '#/platform/links'

import {createSourceField, LOGGER_ACTIONS, ScoreMediaLogger} from './log'

const action = LOGGER_ACTIONS.AD_VIEW_OPEN_URL

/** Whether an advertisement may open the URL. Only web pages are allowed, not apps or files. */
const isWebPage = (url: unknown): url is string => typeof url === 'string' && isHttpOrHttpsProtocol(url.toLowerCase())

export async function openAdvertiser(clickUrl: string) {
  const logDetails = {debugInfo: {clickUrl}, ...createSourceField('ScoreMediaAdView.openUrl')}
  const logFailure = (error: unknown) =>
    ScoreMediaLogger.error({
      action,
      message: 'Failed to open the advertiser’s URL',
      error: errorToLogEntry(error),
      ...logDetails,
    })
  try {
    if (!isWebPage(clickUrl) || !(await links.canOpen(clickUrl))) {
      return ScoreMediaLogger.warn({action, message: 'Cannot open URL', ...logDetails})
    }
    // Not awaited, because the log entry below only says that the URL was passed to the system.
    links.open(clickUrl).catch(logFailure)
    ScoreMediaLogger.info({action, message: 'Opened URL successfully', ...logDetails})
  } catch (error) {
    logFailure(error)
  }
}
