import {getScoreMediaAdRequest} from '#/advertising/score-media/score-media-store'
import {recordImpression} from '#/advertising/score-media/impression'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'
import {nativeAds} from '#/platform/native-ads'

import type {Interstitial} from './interstitial.types'

/** An advertisement came into view; of one that the reader doesn't know, only the id is told. */
export function recordAdsImpression(shown: Interstitial | string) {
  const slot: Pick<Interstitial, 'id'> & Partial<Interstitial> = typeof shown === 'string' ? {id: shown} : shown
  const {id, positionIndex, category} = slot
  reportEvent(EAnalyticsEvent.VIEW_AD, {id, position: positionIndex, category})
  AdvertisementsLogger.info({action: 'INTERSTITIAL_SHOWN', message: id})
  const picture = getScoreMediaAdRequest(id)
  if (picture) void recordImpression(picture.impressionTracker)
  else nativeAds.recordImpressionWithAdUnitId(id)
}
