import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {dataClient} from '#/backend/requests/backend-clients'
import type {TransportError} from '#/backend/requests/transport-error'
import {EReadingFormat} from '#/core/config/reading-formats'
import {NavigationLogger} from '#/core/logging/typed-loggers'

/** Ids with which the app can open an article. */
interface ArticleIds {
  contentPackageId: number
  publicationId: number
  publicationPageId: number
  contentId: number
}

interface ArticleReference {
  externalContentReference: string
  preferredFormat: EReadingFormat
  contentGroups: string[]
}

const TIMEOUT_MILLIS = 5000

const hasArticleIds = (body: unknown): body is ArticleIds => {
  const {contentPackageId, publicationId, publicationPageId, contentId} = (body ?? {}) as Partial<ArticleIds>
  return [contentPackageId, publicationId, publicationPageId, contentId].every(id => typeof id === 'number')
}

/**
 * Finds an article and its edition by `externalContentReference`, the id of the article in the publisher's own system. Returns
 * undefined and logs an error if it isn't found.
 */
export async function resolveArticleByReference(reference: ArticleReference): Promise<ArticleIds | undefined> {
  const {externalContentReference, preferredFormat, contentGroups} = reference
  const query = new URLSearchParams({
    externalContentReference,
    // The endpoint only knows these two formats.
    preferredFormat: preferredFormat === EReadingFormat.REPLICA ? EReadingFormat.REPLICA : EReadingFormat.HTML_BUNDLE,
  })
  contentGroups.forEach(group => query.append('contentGroup', group))
  const url = `${getBaseUrl()}api/v2/article/by-reference?${query}`
  try {
    const {body} = await rejectOnChangeOf('newspaper', () =>
      dataClient.send({method: 'GET', url, timeout: TIMEOUT_MILLIS, retries: 0}),
    )
    if (hasArticleIds(body)) return body
    logFailure('response is missing the article identifiers')
  } catch (error) {
    const {status, message, body} = error as TransportError
    if (!status) return logFailure(`request failed (${message})`)
    const {orbelErrorCode} = (body ?? {}) as {orbelErrorCode?: string}
    logFailure(`request failed with status ${status}`, {status, ...(orbelErrorCode && {orbelErrorCode})})
  }
}

function logFailure(reason: string, details?: Record<string, unknown>) {
  NavigationLogger.error({action: 'NAVIGATE', error: {message: `resolveArticleByReference: ${reason}`, debug: details}})
  return undefined
}
