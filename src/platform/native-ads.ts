import {recordedCalls} from './recorded-calls'

export type AdRequest = {
  adUnitId: string
  formatId?: string
  adSize?: string
  customTargeting?: Record<string, string | string[]>
}

/** The operations of the native module "OrbelRnGamModule". */
export type NativeAds = {
  /** May be called again and again. */
  initialize: () => Promise<void>
  registerAsTestDevice: () => Promise<void>
  /** Done when the ad is loaded; it is held until its unit is cleared. */
  preloadAdUnit: (request: AdRequest) => Promise<void>
  clearAdUnits: (adUnitIds: string[]) => Promise<void>
  getPreloadedAdUnitIds: () => Promise<string[]>
  recordImpressionWithAdUnitId: (adUnitId: string) => void
  showAdInspector: () => Promise<void>
}

const held = new Map<string, AdRequest>()

const record = (operation: string, ...values: unknown[]) => recordedCalls.add('native ads', operation, ...values)

/** Stand-in: every unit has an ad at once, and the view draws a house ad for it. */
export const nativeAds: NativeAds = {
  initialize: async () => record('initialize'),
  registerAsTestDevice: async () => record('registerAsTestDevice'),
  preloadAdUnit: async request => {
    held.set(request.adUnitId, request)
    record('preloadAdUnit', request)
  },
  clearAdUnits: async adUnitIds => {
    adUnitIds.forEach(id => held.delete(id))
    record('clearAdUnits', adUnitIds)
  },
  getPreloadedAdUnitIds: async () => [...held.keys()],
  recordImpressionWithAdUnitId: adUnitId => record('recordImpressionWithAdUnitId', adUnitId),
  showAdInspector: async () => record('showAdInspector'),
}
