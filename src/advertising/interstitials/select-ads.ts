import {
  type AdRequest,
  type AdvertisementsConfig,
  type AdUnitRequest,
  EAdvertisementsProvider,
} from '#/advertising/configuration/advertisements.types'
import {getAdvertisements, getBannerAdvertisements, isAdForPublicationTitleId} from '#/advertising/configuration/matching'
import {getCachedAdUnitIds, type InterstitialCache} from '#/advertising/loading/load-store'

/** The properties of an edition that determine which advertisements it contains. */
export interface EditionInfo {
  publicationType?: string
  publicationTitleFormat?: string
  downloadToken?: string
  publicationTitleId?: number | string
  sectionNames: string[]
  numberOfPages: number
}

export interface ProviderAds {
  provider: EAdvertisementsProvider
  ads: AdRequest[]
}

/** Returns the advertisements that can be placed in the edition, grouped by provider. */
export function selectAdsToLoad(configuration: AdvertisementsConfig, edition: EditionInfo): ProviderAds[] {
  // The download token identifies the publication list that contains the edition: the list of a region or of the supplements.
  const {publicationType, publicationTitleFormat, downloadToken, publicationTitleId} = edition
  const hasPosition = ({adCategory, adPosition}: Pick<AdUnitRequest, 'adCategory' | 'adPosition'>) =>
    adCategory ? edition.sectionNames.includes(adCategory) : adPosition <= edition.numberOfPages
  return configuration.flatMap(({adsProvider: provider, adsConfig}) => {
    if (provider === EAdvertisementsProvider.NONE) return []
    const filterArguments = [adsConfig?.reader ?? [], publicationType, publicationTitleFormat, downloadToken] as const
    const banners = provider === EAdvertisementsProvider.GAM ? getBannerAdvertisements(...filterArguments) : []
    const ads = [...getAdvertisements(...filterArguments), ...banners]
    return [{provider, ads: ads.filter(ad => isAdForPublicationTitleId(ad, publicationTitleId) && hasPosition(ad))}]
  })
}

/**
 * Returns the ids of a provider's loaded advertisements that can be removed, because the edition doesn't contain them. If the
 * edition contains no advertisement of this provider at all, none are removed.
 */
export function selectUnusedAds(wantedAds: ProviderAds[], cache: InterstitialCache, provider: EAdvertisementsProvider) {
  const ads = wantedAds.find(entry => entry.provider === provider)?.ads ?? []
  if (ads.length === 0) return []
  return getCachedAdUnitIds(cache, provider).filter(id => !ads.some(({adUnitId}) => adUnitId === id))
}
