import {type AdRequest, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {preloadAdUnitWithLogging} from '#/advertising/gam/preload-gam'
import {setScoreMediaAdRequest} from '#/advertising/score-media/load'

import {getValidEntry, useLoadStore} from './load-store'

const MAX_PARALLEL_LOADS = 3

type ProviderLoader = {provider: EAdvertisementsProvider; load: () => Promise<void>}

/** Finds the provider for a request. Returns undefined if the request matches none. */
function findLoader(request: AdRequest): ProviderLoader | undefined {
  const {adRequestUrl, adUnitId} = request as {adRequestUrl?: string; adUnitId: string}
  if (adRequestUrl) {
    return {provider: EAdvertisementsProvider.SCORE_MEDIA, load: () => setScoreMediaAdRequest({adRequestUrl, adUnitId})}
  }
  const isForGam = 'formatId' in request || 'adSize' in request
  return isForGam ? {provider: EAdvertisementsProvider.GAM, load: () => preloadAdUnitWithLogging(request)} : undefined
}

/** Loads the queued advertisements in order, up to three at the same time. Returns a function that stops the loading. */
export function startQueueLoader() {
  const loadingIds = new Set<string>()

  async function loadAd(request: AdRequest, {provider, load}: ProviderLoader) {
    const {adUnitId} = request
    loadingIds.add(adUnitId)
    const status = await load().then(
      () => 'loaded' as const,
      () => 'failed' as const,
    )
    loadingIds.delete(adUnitId)
    useLoadStore.getState().updateCache(adUnitId, {status, timestamp: Date.now(), provider})
  }

  /** Starts the next requests. Called after every change of the queue or the cache. */
  function startNextRequests() {
    const {queue, cache, removeFromQueue} = useLoadStore.getState()
    if (loadingIds.size >= MAX_PARALLEL_LOADS || queue.length === 0) return
    const loadedRequests = queue.filter(({adUnitId}) => getValidEntry(cache, adUnitId)?.status === 'loaded')
    // Changing the queue calls this function again, which then starts the remaining requests.
    if (loadedRequests.length > 0) return removeFromQueue(loadedRequests)
    /** Requests that have failed within the last hour, or that no provider supports. */
    const unneededRequests: AdRequest[] = []
    for (const request of queue) {
      if (loadingIds.size >= MAX_PARALLEL_LOADS) break
      if (loadingIds.has(request.adUnitId)) continue
      const hasFailedRecently = getValidEntry(cache, request.adUnitId)?.status === 'failed'
      const loader = hasFailedRecently ? undefined : findLoader(request)
      if (loader) void loadAd(request, loader)
      else unneededRequests.push(request)
    }
    if (unneededRequests.length > 0) removeFromQueue(unneededRequests)
  }

  const stop = useLoadStore.subscribe(startNextRequests)
  startNextRequests()
  return stop
}
