import {type AdRequest, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {preloadAdUnitWithLogging} from '#/advertising/gam/preload-gam'
import {setScoreMediaAdRequest} from '#/advertising/score-media/load'

import {getValidEntry, useLoadStore} from './load-store'

const AT_ONCE = 3

type Load = {provider: EAdvertisementsProvider; load: () => Promise<void>}

/** Finds the provider for a request. Returns undefined if the request matches none. */
function findLoad(request: AdRequest): Load | undefined {
  const {adRequestUrl, adUnitId} = request as {adRequestUrl?: string; adUnitId: string}
  if (adRequestUrl) {
    return {provider: EAdvertisementsProvider.SCORE_MEDIA, load: () => setScoreMediaAdRequest({adRequestUrl, adUnitId})}
  }
  const isForGam = 'formatId' in request || 'adSize' in request
  return isForGam ? {provider: EAdvertisementsProvider.GAM, load: () => preloadAdUnitWithLogging(request)} : undefined
}

/** Loads the queued advertisements in order, up to three at the same time. Returns a function that stops the loading. */
export function startQueueLoader() {
  const inFlight = new Set<string>()

  async function run(request: AdRequest, {provider, load}: Load) {
    const {adUnitId} = request
    inFlight.add(adUnitId)
    const status = await load().then(
      () => 'loaded' as const,
      () => 'failed' as const,
    )
    inFlight.delete(adUnitId)
    useLoadStore.getState().updateCache(adUnitId, {status, timestamp: Date.now(), provider})
  }

  /** Starts the next requests. Called after every change of the queue or the cache. */
  function pass() {
    const {queue, cache, removeFromQueue} = useLoadStore.getState()
    if (inFlight.size >= AT_ONCE || queue.length === 0) return
    const loaded = queue.filter(({adUnitId}) => getValidEntry(cache, adUnitId)?.status === 'loaded')
    if (loaded.length > 0) return removeFromQueue(loaded)
    const needless: AdRequest[] = []
    for (const request of queue) {
      if (inFlight.size >= AT_ONCE) break
      if (inFlight.has(request.adUnitId)) continue
      const load = getValidEntry(cache, request.adUnitId) ? undefined : findLoad(request)
      if (load) void run(request, load)
      else needless.push(request)
    }
    removeFromQueue(needless)
  }

  const stop = useLoadStore.subscribe(pass)
  pass()
  return stop
}
