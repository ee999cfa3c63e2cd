import type {DownloadAuthorisation} from '#/backend/downloads/download-calls.types'
import type {EDownloadType} from '#/backend/downloads/download-enums'
import {startAuthorisation} from '#/backend/downloads/download-session'
import {getPosition} from '#/backend/downloads/position'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {getPublicError, TError} from '#/backend/errors/coded-error'
import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {UNKNOWN_SESSION} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'

const AUTHORISATION_FAILED: ErrorCode = 'E01001'
const UNKNOWN_REASON: ErrorCode = 'E01007'
const NOT_AUTHENTICATED: ErrorCode = 'E01012'
const ERROR_CODES: Record<string, ErrorCode> = {
  E1: 'E01011',
  E4: 'E02003',
  E5: 'E01008',
  E6: 'E02005',
  E7: 'E02006',
  E8: 'E01002',
  E9: 'E01006',
  E11: 'E01003',
  E13: 'E01009',
  E14: 'E02012',
  E15: 'E02013',
  E20: 'E06002',
  E21: 'E06003',
  E24: 'E01004',
  E26: 'E01010',
  E29: NOT_AUTHENTICATED,
}

function toRefusalError({statusMessage = '', customStatusMessage, resource}: Partial<DownloadAuthorisation>) {
  const code = ERROR_CODES[statusMessage]
  if (!code) return new TError(UNKNOWN_REASON, new Error(statusMessage), customStatusMessage, /* errorCode */ undefined, resource)
  // The alert for this error never contains the backend's message.
  const customMessage = code === NOT_AUTHENTICATED ? undefined : customStatusMessage
  return new TError(code, /* error */ undefined, customMessage, /* errorCode */ undefined, resource)
}

async function sendDownloadRequest(contentPackageId: number | string, downloadType: EDownloadType, options: object) {
  const position = await getPosition()
  return SessionManager.openSessionIfRequired(async () => {
    const {body} = await sessionClient.send<Partial<DownloadAuthorisation> | undefined>({
      method: 'POST',
      url: `${getBaseUrl()}Session/SessionService.svc/json/Request_Download`,
      body: {
        ...SessionManager.getGeneralPostParameters(),
        contentPackageId: Number(contentPackageId),
        downloadType,
        sessionId: SessionManager.getSessionId(),
        userId: SessionManager.getUserId(),
        ...options,
        ...(position && {geoLocation: {type: 'Point', coordinates: [position.longitude, position.latitude]}}),
      },
    })
    return body || {}
  })
}

/** Requests permission to download an edition. If the backend refuses, this throws a `TError` that the caller has to display. */
export const requestDownload = (contentPackageId: number | string, downloadType: EDownloadType, options: object = {}) =>
  rejectOnChangeOf('newspaperOrUser', () => authorise(contentPackageId, downloadType, options, startAuthorisation()))

async function authorise(
  contentPackageId: number | string,
  downloadType: EDownloadType,
  options: object,
  authorisation: ReturnType<typeof startAuthorisation>,
  isRetry = false,
): Promise<DownloadAuthorisation> {
  try {
    const response = await sendDownloadRequest(contentPackageId, downloadType, options)
    // The backend spells "Succes" with one "s" at the end.
    const isAuthorised = response.status === 'Succes'
    if (isAuthorised && response.downloadID) {
      authorisation.storeDownloadId(response.downloadID)
      return response as DownloadAuthorisation
    }
    const shouldRetry = response.statusMessage === UNKNOWN_SESSION && !isRetry
    if (!shouldRetry) {
      throw isAuthorised ? new Error('The download authorisation contains no download id') : toRefusalError(response)
    }
    await SessionManager.open()
  } catch (error) {
    // A refusal already has a message for the user, so it is thrown unchanged.
    throw getPublicError(error, AUTHORISATION_FAILED)
  }
  return authorise(contentPackageId, downloadType, options, authorisation, /* isRetry */ true)
}
