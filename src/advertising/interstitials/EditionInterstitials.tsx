/*
 * Combines the advertising configuration, the edition's files, the load results and the downloaded
 * previews into one list of interstitials, which it writes to the readers store under the reader's
 * key. The wanted ads also fill the load queue and determine which loaded ads are unused. Loading
 * reports back through the stores, so a finished ad causes a new render and then a new list.
 */
import {useEffect} from 'react'
import {shallowEqual, useSelector} from 'react-redux'

import {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {useAdvertisementsConfiguration} from '#/advertising/configuration/use-advertisements-configuration'
import {logFailedInitialization, useGamInitializer} from '#/advertising/gam/use-gam-initializer'
import {type InterstitialCache, useLoadStore} from '#/advertising/loading/load-store'
import {removeInterstitials} from '#/advertising/loading/remove-interstitials'
import {useScoreMediaStore} from '#/advertising/score-media/score-media-store'
import {reportFailure} from '#/core/failures/report-failure'
import type {WithDownloads} from '#/downloads/download.types'

import {listInterstitials} from './list-interstitials'
import {buildPageThumbnailInterstitials, getPreviewDownloadedByPageId, type PreviewMap} from './promoted-pages'
import {type Reader, readersStore} from './readers-store'
import {selectUnusedAds, selectAdsToLoad, type ProviderAds} from './select-ads'
import {useEditionInfo, useEditionFiles} from './use-edition-info'

/**
 * Used while there is no edition or it has no promoted pages, so that the downloads needn't be
 * searched on each state change.
 */
const NO_PREVIEWS: PreviewMap = {}

/**
 * Prepares the interstitials (advertisements and other insertions between the pages) of one reader screen. It renders nothing
 * itself.
 */
export function EditionInterstitials({readerKey, publicationIdentifier: id, isFocused}: Reader & {readerKey: string}) {
  const configuration = useAdvertisementsConfiguration()
  const files = useEditionFiles(id?.publicationId)
  const wantedAds = selectAdsToLoad(configuration, useEditionInfo(id, files))
  const loadResults = useLoadStore(state => state.cache)
  const loadedImageAds = useScoreMediaStore(state => state.adRequestMap)
  useUnusedAdRemoval(isFocused, wantedAds, loadResults)
  useAdLoading(wantedAds)

  const {manifest, metadata} = files
  const hasPromotions = !!metadata?.promotedContentInsertions?.length
  // The selector builds a new object on each call. The shallow comparison keeps the previous one
  // while the same pages have previews, so that other download progress doesn't render this
  // component again.
  const downloadedPreviews = useSelector(
    (state: WithDownloads) =>
      id && hasPromotions ? getPreviewDownloadedByPageId({state, manifest, publicationIdentifier: id}) : NO_PREVIEWS,
    shallowEqual,
  )
  const thumbnails = buildPageThumbnailInterstitials({metadata, manifest, isPreviewDownloaded: downloadedPreviews})
  // React Compiler reuses the list until one of the arguments changes.
  const interstitials = listInterstitials(wantedAds, {loadResults, loadedImageAds, thumbnails})
  // The effect depends on the identity of the list. A list that is rebuilt on every render would
  // also be written to the store after every render.
  useEffect(() => {
    readersStore.getState().setInterstitials(readerKey, interstitials)
  }, [readerKey, interstitials])
  return null
}

/** Requests the advertisements that have a position in the edition. */
function useAdLoading(wantedAds: ProviderAds[]) {
  const {isInitialized, initializationError} = useGamInitializer()
  useEffect(() => {
    if (initializationError) logFailedInitialization(initializationError)
  }, [initializationError])
  useEffect(() => {
    // The queue is replaced as a whole, so ads that are no longer wanted drop out of it. It stays
    // empty until GAM is initialised, and this applies to the ads of all providers in the list.
    useLoadStore.getState().replaceQueue(isInitialized ? wantedAds.flatMap(({ads}) => ads) : [])
  }, [wantedAds, isInitialized])
}

function useUnusedAdRemoval(isFocused: boolean, wantedAds: ProviderAds[], loadResults: InterstitialCache) {
  useEffect(() => {
    // The load results are shared between reader screens. A screen in the background must not
    // remove ads that it doesn't want itself but that the focused screen may need.
    if (!isFocused) return
    const gamIds = selectUnusedAds(wantedAds, loadResults, EAdvertisementsProvider.GAM)
    const scoreMediaIds = selectUnusedAds(wantedAds, loadResults, EAdvertisementsProvider.SCORE_MEDIA)
    removeInterstitials(gamIds, scoreMediaIds).catch(error => reportFailure('Failed to remove unused advertisements', error))
  }, [isFocused, wantedAds, loadResults])
}
