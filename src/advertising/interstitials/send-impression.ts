import {recordImpression} from '#/advertising/score-media/impression'
import {getScoreMediaAdRequest} from '#/advertising/score-media/score-media-store'
import {nativeAds} from '#/platform/native-ads'

export function sendImpression(adUnitId: string) {
  const imageAd = getScoreMediaAdRequest(adUnitId)
  if (imageAd) void recordImpression(imageAd.impressionTracker)
  else nativeAds.recordImpressionWithAdUnitId(adUnitId)
}
