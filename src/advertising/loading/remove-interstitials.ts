import {EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {clearScoreMediaAdUnits} from '#/advertising/score-media/score-media-store'
import {nativeAds} from '#/platform/native-ads'

import {getCachedAdUnitIds, useLoadStore} from './load-store'

/** Removes loaded advertisements from the cache and from the ad providers. */
export async function removeInterstitials(gamIds: string[], scoreMediaIds: string[]) {
  if (gamIds.length + scoreMediaIds.length === 0) return
  await nativeAds.clearAdUnits(gamIds)
  clearScoreMediaAdUnits(scoreMediaIds)
  useLoadStore.getState().removeFromCache([...gamIds, ...scoreMediaIds])
}

export function clearInterstitialCache() {
  const {cache} = useLoadStore.getState()
  const {GAM, SCORE_MEDIA} = EAdvertisementsProvider
  return removeInterstitials(getCachedAdUnitIds(cache, GAM), getCachedAdUnitIds(cache, SCORE_MEDIA))
}
