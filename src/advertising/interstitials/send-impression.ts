import {recordImpression} from '#/advertising/score-media/impression'
import {getScoreMediaAdRequest} from '#/advertising/score-media/score-media-store'
import {nativeAds} from '#/platform/native-ads'

export function sendImpression(adUnitId: string) {
  const picture = getScoreMediaAdRequest(adUnitId)
  if (picture) void recordImpression(picture.impressionTracker)
  else nativeAds.recordImpressionWithAdUnitId(adUnitId)
}
