import type {DownloadCredentials} from '#/backend/downloads/download-calls.types'
import {getDownloadId, storeCredentials} from '#/backend/downloads/download-session'
import {TError} from '#/backend/errors/coded-error'
import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import {TransportError} from '#/backend/requests/transport-error'
import {SessionManager} from '#/backend/session/session-manager'

const UNKNOWN_SESSION_BODY = 'GetDownloadCredential: E1'

async function fetchCredentials(downloadId: number | undefined) {
  const sessionPath = `${SessionManager.getUserId()}/${SessionManager.getSessionId()}`
  const url = `${getBaseUrl()}GetDownloadCredentials/${sessionPath}/${downloadId}`
  const {body} = await rejectOnChangeOf('newspaper', () => sessionClient.send<DownloadCredentials>({method: 'GET', url}))
  return storeCredentials(body)
}

/**
 * Fetches the URL patterns and cookies that are needed to download files from the content storage. Resolves with the URL patterns
 * only, because the cookies are secret.
 */
export const getDownloadCredentials = () =>
  SessionManager.openSessionIfRequired(async () => {
    const downloadId = getDownloadId()
    try {
      return await fetchCredentials(downloadId)
    } catch (error) {
      const refusal = error instanceof TransportError ? error.body : undefined
      if (refusal !== UNKNOWN_SESSION_BODY) throw toCredentialError(error, refusal)
    }
    await SessionManager.open()
    return fetchCredentials(downloadId)
  })

function toCredentialError(error: unknown, refusal: unknown) {
  if (refusal === 'GetDownloadCredential: E12') return new TError('E03005', new TError('D04003', new Error(refusal)))
  const hasMessage = typeof refusal === 'string' && refusal !== ''
  return new TError('E03005', new TError('D04001', hasMessage ? new Error(refusal) : error))
}
