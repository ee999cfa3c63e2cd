import {errorToLogEntry} from '#/core/logging/error-entry'
import {failureSeverity} from '#/core/logging/failure-severity'
import {prefetchImage} from '#/platform/prefetch-image'

import {createScoreMediaContext, LOGGER_ACTIONS, ScoreMediaLogger} from './log'
import {type ScoreMediaCreative, useScoreMediaStore} from './score-media-store'

interface Reply {
  creativeContent?: ScoreMediaCreative | {type: string}
}

/** Timeout for an ad request (ms). A server that never responds must not block other advertisements. */
const REQUEST_TIMEOUT = 15_000

const headers = {'Content-Type': 'application/json', Accept: 'application/json'}

async function within<Result>(work: (signal: AbortSignal) => Promise<Result>) {
  const limit = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const end = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error('Loading the advertisement timed out'))
      limit.abort()
    }, REQUEST_TIMEOUT)
  })
  return Promise.race([work(limit.signal), end]).finally(() => clearTimeout(timer))
}

function logFailure(requestUrl: string, caught: unknown) {
  const error = errorToLogEntry(caught)
  ScoreMediaLogger[failureSeverity(caught)]({
    action: LOGGER_ACTIONS.LOAD_AD_FAILED,
    message: 'Failed to load ScoreMedia ad',
    error,
    debugInfo: {requestUrl},
    orbel: createScoreMediaContext('loadScoreMediaAd'),
  })
  return new Error(error.message)
}

/** Returns the response body, even if the response has an error status. Returns an error if there is no valid response. */
const loadScoreMediaAd = (requestUrl: string): Promise<Reply | Error> =>
  within(async signal => (await fetch(requestUrl, {headers, signal})).json()).catch(error => logFailure(requestUrl, error))

const isPicture = (creative: {type: string}): creative is ScoreMediaCreative => creative.type === 'responsiveImage'

/**
 * Fetches an image advertisement. The advertisement is only stored after its images have loaded, because it would be displayed
 * empty otherwise.
 */
export async function setScoreMediaAdRequest({adRequestUrl, adUnitId}: {adRequestUrl: string; adUnitId: string}) {
  const reply = await loadScoreMediaAd(adRequestUrl)
  if (reply instanceof Error) return
  if (!reply.creativeContent) throw new Error(`The ad server returned no advertisement for ${adUnitId}`)
  const creative = reply.creativeContent
  if (!isPicture(creative)) return
  const pictures = [creative.imagePortrait, creative.imageLandscape].flatMap(picture => picture?.url ?? [])
  if (pictures.length === 0) return void logFailure(adRequestUrl, new Error('The advertisement has no image URL'))
  try {
    await within(() => Promise.all(pictures.map(prefetchImage)))
  } catch (error) {
    return void logFailure(adRequestUrl, error)
  }
  useScoreMediaStore.getState().setAdRequest(adUnitId, creative)
}
