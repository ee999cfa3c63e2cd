/*
 * Merges the wanted ads whose content is available with the promoted pages into one list, sorted
 * by position, and gives each entry the view that displays it. Ads that are still loading or have
 * failed are left out, so the list can grow between calls.
 */
import {type AdRequest, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {GamAdView} from '#/advertising/gam/GamAdView'
import {getValidEntry, type InterstitialCache} from '#/advertising/loading/load-store'
import type {ScoreMediaCreative} from '#/advertising/score-media/score-media-store'
import {ScoreMediaAdView} from '#/advertising/score-media/ScoreMediaAdView'

import type {Interstitial} from './interstitial.types'
import {PageThumbnailInterstitialView} from './PageThumbnailInterstitialView'
import type {buildPageThumbnailInterstitials} from './promoted-pages'
import type {ProviderAds} from './select-ads'

interface LoadedContent {
  loadResults: InterstitialCache
  loadedImageAds: ReadonlyMap<string, ScoreMediaCreative>
  thumbnails: ReturnType<typeof buildPageThumbnailInterstitials>
}

/**
 * The position is copied as configured. It isn't an index in the list of pages yet if the ad has a
 * category.
 */
const toInterstitial = ({adUnitId, adPosition, adCategory}: AdRequest, view: Interstitial['view']): Interstitial => ({
  id: adUnitId,
  positionIndex: adPosition,
  category: adCategory,
  view,
})

/** Returns the interstitials that are ready to be displayed. */
export function listInterstitials(
  wantedAds: ProviderAds[],
  {loadResults, loadedImageAds, thumbnails}: LoadedContent,
): Interstitial[] {
  const getWantedAds = (provider: EAdvertisementsProvider) => wantedAds.find(entry => entry.provider === provider)?.ads ?? []
  const imageAds = getWantedAds(EAdvertisementsProvider.SCORE_MEDIA)
    .filter(({adUnitId}) => loadedImageAds.has(adUnitId))
    .map(ad => toInterstitial(ad, <ScoreMediaAdView interstitialId={ad.adUnitId} />))
  // An ad without a valid entry in the cache is treated like one that hasn't been loaded.
  const gamAds = getWantedAds(EAdvertisementsProvider.GAM)
    .filter(({adUnitId}) => getValidEntry(loadResults, adUnitId)?.status === 'loaded')
    .map(ad => toInterstitial(ad, <GamAdView ad={ad} />))
  const promotedPages = thumbnails.map(({previewPath, ...thumbnail}) => ({
    ...thumbnail,
    view: <PageThumbnailInterstitialView previewPath={previewPath} />,
  }))
  // Sorting is stable, so at equal positions image ads come before GAM ads, and promoted pages
  // come last. This matters to `normaliseInterstitialPositions`, which keeps the last entry of a
  // position.
  return [...imageAds, ...gamAds, ...promotedPages].sort((a, b) => a.positionIndex - b.positionIndex)
}
