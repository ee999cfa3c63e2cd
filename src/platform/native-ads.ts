import {network} from './network'
import {recordedCalls} from './recorded-calls'

type NativeAdRequest = {
  adUnitId: string
  formatId?: string
  adSize?: string
  customTargeting?: Record<string, string | string[]>
}

/** Functions of the native module "OrbelRnGamModule". */
type NativeAds = {
  /** May be called repeatedly. */
  initialize: () => Promise<void>
  registerAsTestDevice: () => Promise<void>
  /** Resolves when the ad has loaded. The ad is kept until `clearAdUnits` is called. */
  preloadAdUnit: (request: NativeAdRequest) => Promise<void>
  clearAdUnits: (adUnitIds: string[]) => Promise<void>
  getPreloadedAdUnitIds: () => Promise<string[]>
  recordImpressionWithAdUnitId: (adUnitId: string) => void
  showAdInspector: () => Promise<void>
}

const preloadedAds = new Map<string, NativeAdRequest>()

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('native ads', operation, ...values)

/** Returns the preloaded ad that the native view displays. */
export const getPreloadedAd = (adUnitId: string) => preloadedAds.get(adUnitId)

/** Mock that pretends to load an ad for every ad unit while the device is online. `NativeAdView` then displays a house ad. */
export const nativeAds: NativeAds = {
  initialize: async () => record('initialize'),
  registerAsTestDevice: async () => record('registerAsTestDevice'),
  preloadAdUnit: async request => {
    record('preloadAdUnit', request)
    const {isConnected} = await network.fetch()
    if (isConnected === false) throw new Error('The ad server could not be reached')
    preloadedAds.set(request.adUnitId, request)
  },
  clearAdUnits: async adUnitIds => {
    adUnitIds.forEach(id => preloadedAds.delete(id))
    record('clearAdUnits', adUnitIds)
  },
  getPreloadedAdUnitIds: async () => [...preloadedAds.keys()],
  recordImpressionWithAdUnitId: adUnitId => record('recordImpressionWithAdUnitId', adUnitId),
  showAdInspector: async () => record('showAdInspector'),
}
