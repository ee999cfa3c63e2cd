export enum EAdvertisementsProvider {
  /** Uses the vendor's native module. */
  GAM = 'GAM',
  /** Images, requested over HTTP. */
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
   * Number of pages before the advertisement. With `adCategory`, its position among the advertisements of that section, starting
   * at 1.
   */
  adPosition: number
  /** Name of the section that contains the advertisement. */
  adCategory?: string
  /** Restricts the advertisement to these titles. */
  adForPublicationTitleIDs?: (number | string)[]
  /** Load it while the kiosk is displayed, before an edition is opened. */
  preLoadOnKiosk?: boolean
}

/** An ad position. Its unit id identifies it everywhere. */
export interface AdUnitRequest extends Placement {
  adUnitId: string
  /** Ad format of the native module. */
  formatId?: string
  /** URL that returns the advertisement, for image advertisements. */
  adRequestUrl?: string
}

interface BannerBlock {
  adUnitId: string
  adSize: string
  customTargeting?: CustomTargeting
}

/** An ad position with separate units for phones and tablets. */
export interface BannerAdEntry extends Placement {
  android?: {phone?: BannerBlock; tablet?: BannerBlock}
  ios?: {phone?: BannerBlock; tablet?: BannerBlock}
}

/** An ad position with the unit for the current device. */
export type BannerAdConfig = Placement & BannerBlock

export type AdRequest = AdUnitRequest | BannerAdConfig

export const isBannerAdConfig = (request: AdRequest): request is BannerAdConfig => 'adSize' in request

/** The advertisements for certain editions. Missing filters match all editions. */
export interface ReaderAdsEntry {
  type?: string
  format?: string
  /** Download tokens of the regions. */
  regions?: 'ALL' | string[]
  ads?: AdUnitRequest[]
  bannerAds?: BannerAdEntry[]
}

export interface AdsConfig {
  reader?: ReaderAdsEntry[]
  /** Targeting key for the keywords of testers. */
  debugKey?: string
  /** Whether advertisements have a label. */
  adLabel?: boolean
}

export type AdvertisementsConfig = {adsProvider: EAdvertisementsProvider; adsConfig?: AdsConfig}[]
