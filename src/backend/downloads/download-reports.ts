import type {ConfirmDownloadBody} from '#/backend/downloads/download-calls.types'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {TError} from '#/backend/errors/coded-error'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {UNKNOWN_SESSION} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'
import {device} from '#/platform/device'

const DOWNLOAD_REPORT_FAILED: ErrorCode = 'D07001'
const OPENING_REPORT_FAILED: ErrorCode = 'D09002'
const UNEXPECTED_STATUS: ErrorCode = 'D09001'

/**
 * Throws if the response body is an error, because the backend sends some errors with status 200. If the backend no longer knows
 * the session, the session is discarded, so that the next request opens a new one.
 */
function throwIfRefused(body: unknown, sessionId?: string | number) {
  const {statusMessage} = (body || {}) as {statusMessage?: unknown}
  if (statusMessage === UNKNOWN_SESSION) SessionManager.discardRefusedSession(sessionId)
  if (typeof statusMessage === 'string' && /^E\d+$/.test(statusMessage)) throw new Error(statusMessage)
}

/** Reports how a download ended. If this fails, the caller stores the report and sends it later. */
export const confirmDownload = (report: ConfirmDownloadBody) =>
  SessionManager.openSessionIfRequired(async () => {
    const sessionId = SessionManager.getSessionId()
    const response = await sessionClient.send({
      method: 'POST',
      url: `${getBaseUrl()}Session/SessionService.svc/json/Confirm_Download`,
      acceptsTextResponse: true,
      body: {
        ...report,
        ...SessionManager.getGeneralPostParameters(),
        sessionId,
        userId: SessionManager.getUserId(),
      },
    })
    throwIfRefused(response.body, sessionId)
    return response
  }).catch(error => {
    throw new TError(DOWNLOAD_REPORT_FAILED, error)
  })

/** Reports that an edition was opened. */
export const reportOpenNewspaper = (contentPackageId: string, publicationId: string, publicationType: string) =>
  SessionManager.openSessionIfRequired(async () => {
    const {status} = await sessionClient.send({
      method: 'POST',
      url: `${getBaseUrl()}Session/SessionService.svc/json/Report_OpenNewspaper`,
      acceptsTextResponse: true,
      body: {
        userId: SessionManager.getUserId(),
        sessionId: SessionManager.getSessionId(),
        contentPackageId,
        publicationId,
        publicationType,
        appVersion: device.appVersion,
        timestamp: new Date().toISOString(),
      },
    })
    if (status !== 200) throw new TError(UNEXPECTED_STATUS)
  }).catch(error => {
    throw new TError(OPENING_REPORT_FAILED, error)
  })
