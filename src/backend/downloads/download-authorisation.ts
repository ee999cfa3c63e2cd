import type {DownloadAuthorisation} from '#/backend/downloads/download-calls.types'
import type {EDownloadType} from '#/backend/downloads/download-enums'
import {startAuthorisation} from '#/backend/downloads/download-session'
import {getPosition} from '#/backend/downloads/position'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {isPublicCode} from '#/backend/errors/catalogue'
import {isTError, TError} from '#/backend/errors/coded-error'
import {requestFor} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {SessionManager} from '#/backend/session/session-manager'

const REFUSALS: Record<string, ErrorCode> = {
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
  E29: 'E01012',
}

function toRefusalError({statusMessage = '', customStatusMessage, resource}: Partial<DownloadAuthorisation>) {
  const code = REFUSALS[statusMessage]
  if (!code) return new TError('E01007', new Error(statusMessage), customStatusMessage, undefined, resource)
  return new TError(code, undefined, code === 'E01012' ? undefined : customStatusMessage, undefined, resource)
}

async function askForDownload(contentPackageId: number | string, downloadType: EDownloadType, options: object) {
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
  requestFor('reader', () => authorise(contentPackageId, downloadType, options, startAuthorisation()))

async function authorise(
  contentPackageId: number | string,
  downloadType: EDownloadType,
  options: object,
  authorisation: ReturnType<typeof startAuthorisation>,
  isRepetition = false,
): Promise<DownloadAuthorisation> {
  try {
    const reply = await askForDownload(contentPackageId, downloadType, options)
    if (reply.status === 'Succes' && reply.downloadID) {
      authorisation.keep(reply.downloadID)
      return reply as DownloadAuthorisation
    }
    if (reply.statusMessage !== 'E1' || isRepetition) {
      throw reply.status === 'Succes' ? new Error('The download authorisation contains no download id') : toRefusalError(reply)
    }
    await SessionManager.open()
  } catch (error) {
    throw isTError(error) && isPublicCode(error.code) ? error : new TError('E01001', error)
  }
  return authorise(contentPackageId, downloadType, options, authorisation, true)
}
