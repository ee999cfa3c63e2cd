import {type AdRequest, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {GamAdView} from '#/advertising/gam/GamAdView'
import {getValidEntry, type InterstitialCache} from '#/advertising/loading/load-store'
import type {ScoreMediaCreative} from '#/advertising/score-media/score-media-store'
import {ScoreMediaAdView} from '#/advertising/score-media/ScoreMediaAdView'

import type {Interstitial} from './interstitial.types'
import {PageThumbnailInterstitialView} from './PageThumbnailInterstitialView'
import type {buildPageThumbnailInterstitials} from './promoted-pages'
import type {ProviderAds} from './select-ads'

interface Ready {
  cache: InterstitialCache
  creatives: ReadonlyMap<string, ScoreMediaCreative>
  thumbnails: ReturnType<typeof buildPageThumbnailInterstitials>
}

const toInterstitial = ({adUnitId, adPosition, adCategory}: AdRequest, view: Interstitial['view']): Interstitial => ({
  id: adUnitId,
  positionIndex: adPosition,
  category: adCategory,
  view,
})

/** Returns the interstitials that are ready to be displayed. */
export function listInterstitials(wanted: ProviderAds[], {cache, creatives, thumbnails}: Ready): Interstitial[] {
  const wantedOf = (provider: EAdvertisementsProvider) => wanted.find(entry => entry.provider === provider)?.ads ?? []
  const pictures = wantedOf(EAdvertisementsProvider.SCORE_MEDIA)
    .filter(({adUnitId}) => creatives.has(adUnitId))
    .map(ad => toInterstitial(ad, <ScoreMediaAdView interstitialId={ad.adUnitId} />))
  const gam = wantedOf(EAdvertisementsProvider.GAM)
    .filter(({adUnitId}) => getValidEntry(cache, adUnitId)?.status === 'loaded')
    .map(ad => toInterstitial(ad, <GamAdView ad={ad} />))
  const pages = thumbnails.map(({previewPath, ...thumbnail}) => ({
    ...thumbnail,
    view: <PageThumbnailInterstitialView previewPath={previewPath} />,
  }))
  return [...pictures, ...gam, ...pages].sort((a, b) => a.positionIndex - b.positionIndex)
}
