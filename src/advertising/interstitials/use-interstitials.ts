import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'
import {shallowEqual, useSelector} from 'react-redux'

import {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {useAdvertisementsConfiguration} from '#/advertising/configuration/use-advertisements-configuration'
import {logFailedInitialization, useGamInitializer} from '#/advertising/gam/use-gam-initializer'
import {getCachedAdUnitIds, type InterstitialCache, useLoadStore} from '#/advertising/loading/load-store'
import {removeInterstitials} from '#/advertising/loading/remove-interstitials'
import {useScoreMediaStore} from '#/advertising/score-media/score-media-store'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {reportFailure} from '#/core/report-failure'
import type {WithDownloads} from '#/downloads/download.types'

import type {Interstitial} from './interstitial.types'
import {listInterstitials} from './list-interstitials'
import {buildPageThumbnailInterstitials, getPreviewDownloadedByPageId, type PreviewMap} from './promoted-pages'
import {useEditionFacts, useEditionFiles} from './use-edition-facts'
import {findWantedAds, type WantedAds} from './wanted-ads'

const NO_PREVIEWS: PreviewMap = {}

/** What stands between the pages and articles of an edition; the same list while nothing changes. */
export function useInterstitials(id?: PublicationIdentifier): Interstitial[] {
  const configuration = useAdvertisementsConfiguration()
  const files = useEditionFiles(id?.publicationId)
  const wanted = findWantedAds(configuration, useEditionFacts(id, files))
  const cache = useLoadStore(state => state.cache)
  const creatives = useScoreMediaStore(state => state.adRequestMap)
  useWantedAdsOnly(wanted, cache)
  useLoading(wanted)

  const {manifest, metadata} = files
  const hasPromotions = !!metadata?.promotedContentInsertions?.length
  const isPreviewDownloaded = useSelector(
    (state: WithDownloads) =>
      id && hasPromotions ? getPreviewDownloadedByPageId({state, manifest, publicationIdentifier: id}) : NO_PREVIEWS,
    shallowEqual,
  )
  const thumbnails = buildPageThumbnailInterstitials({metadata, manifest, isPreviewDownloaded})
  return listInterstitials(wanted, {cache, creatives, thumbnails})
}

/** Asks for what the edition has places for. */
function useLoading(wanted: WantedAds[]) {
  const {isInitialized, initializationError} = useGamInitializer()
  useEffect(() => {
    if (initializationError) logFailedInitialization(initializationError)
  }, [initializationError])
  useEffect(() => {
    useLoadStore.getState().replaceQueue(isInitialized ? wanted.flatMap(({ads}) => ads) : [])
  }, [wanted, isInitialized])
}

/** Of what a provider has loaded, only what this edition shows is kept; a provider without a place in it keeps all. */
export function findUnwantedAds(wanted: WantedAds[], cache: InterstitialCache, provider: EAdvertisementsProvider) {
  const ads = wanted.find(entry => entry.provider === provider)?.ads ?? []
  if (ads.length === 0) return []
  return getCachedAdUnitIds(cache, provider).filter(id => !ads.some(({adUnitId}) => adUnitId === id))
}

function useWantedAdsOnly(wanted: WantedAds[], cache: InterstitialCache) {
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused) return
    const {GAM, SCORE_MEDIA} = EAdvertisementsProvider
    removeInterstitials(findUnwantedAds(wanted, cache, GAM), findUnwantedAds(wanted, cache, SCORE_MEDIA)).catch(error =>
      reportFailure('Loaded advertisements could not be let go', error),
    )
  }, [isFocused, wanted, cache])
}
