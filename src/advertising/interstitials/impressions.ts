import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {createExtensionPoint} from '#/core/extension-points'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'

import type {Interstitial} from './interstitial.types'

/** Reports the impression to the provider of the advertisement. */
export const reportImpressionToProvider = createExtensionPoint(
  'reportImpressionToProvider',
  (_adUnitId: string): void => undefined,
)

/** Reports that an advertisement became visible. `interstitial` is only an id if the reader has no data for it. */
export function recordAdsImpression(interstitial: Interstitial | string) {
  const visibleInterstitial: Pick<Interstitial, 'id'> & Partial<Interstitial> =
    typeof interstitial === 'string' ? {id: interstitial} : interstitial
  const {id, positionIndex, category} = visibleInterstitial
  reportEvent(EAnalyticsEvent.VIEW_AD, {id, position: positionIndex, category})
  AdvertisementsLogger.info({action: 'INTERSTITIAL_SHOWN', message: id})
  reportImpressionToProvider(id)
}
