export enum EAdvertisementsProvider {
  /** Through the vendor's native module. */
  GAM = 'GAM',
  /** Pictures, over HTTP. */
  SCORE_MEDIA = 'SCOREMEDIA',
  NONE = 'NONE',
}

export enum ReaderInterstitialFormat {
  NEXTGEN = 'NEXTGEN',
  REPLICA = 'REPLICA',
  HTML_BUNDLE = 'HTMLBUNDLE',
  ALL = 'ALL',
}

export enum ReaderInterstitialPublicationType {
  ALL = 'ALL',
  MAIN = 'MAIN',
}

export type CustomTargeting = Record<string, string | string[]>

interface Placement {
  /** How many pages stand before it; with a category, its rank there from 1 on. */
  adPosition: number
  /** The section that it belongs to. */
  adCategory?: string
  /** Only for these titles. */
  adForPublicationTitleIDs?: (number | string)[]
  /** Loaded before an edition is open. */
  preLoadOnKiosk?: boolean
}

/** One booked place. Its unit names it everywhere. */
export interface AdUnitRequest extends Placement {
  adUnitId: string
  /** Of the native module's own formats. */
  formatId?: string
  /** Where a picture is asked for. */
  adRequestUrl?: string
}

interface BannerBlock {
  adUnitId: string
  adSize: string
  customTargeting?: CustomTargeting
}

/** A booked place with a unit for each kind of device. */
export interface BannerAdEntry extends Placement {
  android?: {phone?: BannerBlock; tablet?: BannerBlock}
  ios?: {phone?: BannerBlock; tablet?: BannerBlock}
}

/** The same for the device at hand. */
export type BannerAdConfig = Placement & BannerBlock

export type AdRequest = AdUnitRequest | BannerAdConfig

export const isBannerAdConfig = (request: AdRequest): request is BannerAdConfig => 'adSize' in request

/** What stands in which editions. What isn't said holds for all. */
export interface ReaderAdsEntry {
  type?: string
  format?: string
  /** Download tokens. */
  regions?: 'ALL' | string[]
  ads?: AdUnitRequest[]
  bannerAds?: BannerAdEntry[]
}

export interface AdsConfig {
  reader?: ReaderAdsEntry[]
  /** The name under which testers' keywords go out. */
  debugKey?: string
  /** Each of them is marked as an advertisement. */
  adLabel?: boolean
}

export type AdvertisementsConfig = {adsProvider: EAdvertisementsProvider; adsConfig?: AdsConfig}[]
