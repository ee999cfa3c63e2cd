import {create} from 'zustand'

/** The ad server's response for an image advertisement. */
export interface ScoreMediaCreative {
  type: 'responsiveImage'
  /** URL of the advertiser's page. */
  clickUrl: string
  imagePortrait?: {url: string}
  imageLandscape?: {url: string}
  /** URL that is requested each time the advertisement becomes visible. */
  impressionTracker: string
}

interface ScoreMediaStore {
  adRequestMap: ReadonlyMap<string, ScoreMediaCreative>
  setAdRequest: (adUnitId: string, creative: ScoreMediaCreative) => void
  getAdRequest: (adUnitId: string) => ScoreMediaCreative | undefined
  clearAdUnits: (adUnitIds: string[]) => string[]
}

/** Image advertisements that are ready to be displayed. The names call them "ad requests", but they are already loaded. */
export const useScoreMediaStore = create<ScoreMediaStore>((set, get) => ({
  adRequestMap: new Map(),
  setAdRequest: (adUnitId, creative) => set(({adRequestMap}) => ({adRequestMap: new Map(adRequestMap).set(adUnitId, creative)})),
  getAdRequest: adUnitId => get().adRequestMap.get(adUnitId),
  clearAdUnits(adUnitIds) {
    const remainingAds = [...get().adRequestMap].filter(([adUnitId]) => !adUnitIds.includes(adUnitId))
    if (remainingAds.length < get().adRequestMap.size) set({adRequestMap: new Map(remainingAds)})
    return adUnitIds
  },
}))

export const getScoreMediaAdRequest = (adUnitId: string) => useScoreMediaStore.getState().getAdRequest(adUnitId)
export const clearScoreMediaAdUnits = (adUnitIds: string[]) => useScoreMediaStore.getState().clearAdUnits(adUnitIds)
