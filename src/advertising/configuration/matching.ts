import {EPublicationTitleFormat} from '#/core/config/reading-formats'

import {
  type AdRequest,
  type AdUnitRequest,
  type BannerAdConfig,
  type ReaderAdsEntry,
  ReaderInterstitialFormat,
  ReaderInterstitialPublicationType,
} from './advertisements.types'
import {getBannerAdsConfigForDeviceType} from './banner-ads'

const ALL = 'ALL'

const formats: Record<string, ReaderInterstitialFormat> = {
  [EPublicationTitleFormat.NEXTGEN.toLowerCase()]: ReaderInterstitialFormat.NEXTGEN,
  [EPublicationTitleFormat.HTML_BUNDLE.toLowerCase()]: ReaderInterstitialFormat.HTML_BUNDLE,
}

const publicationTypes: string[] = Object.values(ReaderInterstitialPublicationType)

function matchesPublicationType(entry: ReaderAdsEntry, publicationType?: string) {
  if (!publicationType || !entry.type || entry.type === ALL) return true
  const type = publicationType.toUpperCase()
  return publicationTypes.includes(type) && entry.type === type
}

const matchesPublicationFormat = (entry: ReaderAdsEntry, format?: string) =>
  !format ||
  !entry.format ||
  entry.format === ALL ||
  entry.format === (formats[format.toLowerCase()] ?? ReaderInterstitialFormat.REPLICA)

export const matchesDownloadToken = ({regions}: ReaderAdsEntry, downloadToken?: string) =>
  !downloadToken || regions === ALL || (Array.isArray(regions) && regions.includes(downloadToken))

/** Returns a filter for entries of the ad configuration. It selects the entries for editions with these properties. */
export const matchesPublication = (type?: string, format?: string, downloadToken?: string) => (entry: ReaderAdsEntry) =>
  matchesPublicationType(entry, type) && matchesPublicationFormat(entry, format) && matchesDownloadToken(entry, downloadToken)

type Edition = [type?: string, format?: string, downloadToken?: string]

export const getAdvertisements = (entries: ReaderAdsEntry[], ...edition: Edition): AdUnitRequest[] =>
  entries.filter(matchesPublication(...edition)).flatMap(({ads = []}) => ads)

export const getBannerAdvertisements = (entries: ReaderAdsEntry[], ...edition: Edition): BannerAdConfig[] =>
  getAllGAMBannerAdsToRequest(entries.filter(matchesPublication(...edition)))

export const getAllGAMBannerAdsToRequest = (entries: ReaderAdsEntry[]) =>
  getBannerAdsConfigForDeviceType(entries.flatMap(({bannerAds = []}) => bannerAds))

export const isAdForPublicationTitleId = (
  {adForPublicationTitleIDs}: Pick<AdRequest, 'adForPublicationTitleIDs'>,
  titleId?: number | string,
) => !titleId || !adForPublicationTitleIDs || adForPublicationTitleIDs.includes(titleId)
