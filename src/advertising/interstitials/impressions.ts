import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'

import type {Interstitial} from './interstitial.types'

/** An advertisement came into view; of one that the reader doesn't know, only the id is told. */
export function recordAdsImpression(shown: Interstitial | string) {
  const {id, positionIndex, category}: Partial<Interstitial> = typeof shown === 'string' ? {id: shown} : shown
  reportEvent(EAnalyticsEvent.VIEW_AD, {id, position: positionIndex, category})
  AdvertisementsLogger.info({action: 'INTERSTITIAL_SHOWN', message: id})
}
