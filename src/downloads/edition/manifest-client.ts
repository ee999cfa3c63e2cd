import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {getCookies} from '#/backend/downloads/download-session'
import {TError} from '#/backend/errors/coded-error'
import {createHttpClient, type HttpReply} from '#/backend/requests/http-client'
import {addApiKeyHeader, camelizeKeys, pascalizeKeys} from '#/backend/requests/interceptors'
import {TransportError} from '#/backend/requests/transport-error'
import {NUM_RETRIES} from '#/core/constants'
import {isRecord} from '#/core/store/merge-objects'

/** Rejects JSON that isn't a manifest, such as an error message. */
function requireManifest(reply: HttpReply) {
  if (!isRecord(reply.body) || !('publicationId' in reply.body)) throw new Error('The response is not a manifest')
  return reply
}

const client = createHttpClient({
  requestInterceptors: [pascalizeKeys, addApiKeyHeader],
  responseInterceptors: [camelizeKeys, requireManifest],
  retries: NUM_RETRIES,
  neverRetried: [403],
})

let credentialsRefresh: Promise<unknown> | undefined

/** Requests that run at the same time share one renewal of the credentials. */
const refreshAuthLogic = () => (credentialsRefresh ??= getDownloadCredentials().finally(() => (credentialsRefresh = undefined)))

/**
 * Time limit for the second attempt in milliseconds. On slow connections, a manifest takes more than a minute. The first attempt has
 * one minute, because a new request usually succeeds at once if the connection had stalled. Other editions in the queue wait for it.
 */
const RETRY_TIMEOUT_MILLIS = 3 * 60_000

async function get(url: string, signal?: AbortSignal) {
  await credentialsRefresh?.catch(() => undefined)
  const {body} = await client.send<object>({
    method: 'GET',
    url,
    headers: {Cookie: getCookies()},
    bypassesCache: true,
    retryTimeout: RETRY_TIMEOUT_MILLIS,
    signal,
  })
  return body
}

/** Fetches the manifests of editions. Slow requests time out, because other editions in the queue wait for them. */
export const MetaDataManager = {
  refreshAuthLogic,
  async getAuthCall(url: string, signal?: AbortSignal) {
    try {
      return await get(url, signal).catch(async error => {
        if (!(error instanceof TransportError) || error.status !== 403) throw error
        await refreshAuthLogic()
        return get(url, signal)
      })
    } catch (error) {
      throw new TError('D10001', error)
    }
  },
}
