export enum EAdvertisementsProvider {
  /** The ad manager, whose advertisements are rendered by a native module. */
  GAM = 'GAM',
  /** An ad server that returns images over HTTP. */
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
  /**
   * Position of the advertisement: the number of pages before it or, if `adCategory` is set, its position within that section,
   * starting at 1.
   */
  adPosition: number
  /** Name of the section in which the advertisement is displayed. */
  adCategory?: string
  /** Ids of the newspapers whose editions contain the advertisement. Defaults to all newspapers. */
  adForPublicationTitleIDs?: (number | string)[]
  /** If true, the advertisement is loaded while the kiosk is displayed, before the user opens an edition. */
  preLoadOnKiosk?: boolean
}

/** An advertisement that can be requested. `adUnitId` identifies it in the queue, in the cache and at the provider. */
export interface AdUnitRequest extends Placement {
  adUnitId: string
  /** The ad format for the native module. */
  formatId?: string
  /** URL from which an image advertisement is loaded. Undefined for advertisements that the native module renders. */
  adRequestUrl?: string
}

interface BannerBlock {
  adUnitId: string
  adSize: string
  customTargeting?: CustomTargeting
}

/** A banner, with separate ad units for phones and tablets. */
export interface BannerAdEntry extends Placement {
  android?: {phone?: BannerBlock; tablet?: BannerBlock}
  ios?: {phone?: BannerBlock; tablet?: BannerBlock}
}

/** A banner with the ad unit for the current type of device. */
export type BannerAdConfig = Placement & BannerBlock

export type AdRequest = AdUnitRequest | BannerAdConfig

export const isBannerAdConfig = (request: AdRequest): request is BannerAdConfig => 'adSize' in request

/** Advertisements for the editions that match all filters. A missing filter matches every edition. */
export interface ReaderAdsEntry {
  type?: string
  format?: string
  /** Regions whose editions contain the advertisements, identified by their download tokens. */
  regions?: 'ALL' | string[]
  ads?: AdUnitRequest[]
  bannerAds?: BannerAdEntry[]
}

export interface AdsConfig {
  reader?: ReaderAdsEntry[]
  /** Name of the targeting parameter for the keywords that testers enter in the debugging dialog. */
  debugKey?: string
  /** Whether each advertisement has a label that identifies it as advertising. */
  adLabel?: boolean
}

export type AdvertisementsConfig = {adsProvider: EAdvertisementsProvider; adsConfig?: AdsConfig}[]
