import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'
import {createSeam} from '#/core/seam'

import type {Interstitial} from './interstitial.types'

/** Whoever sold the place counts, too. */
export const tellProviderOfImpression = createSeam('tellProviderOfImpression', (_adUnitId: string): void => undefined)

/** An advertisement came into view; of one that the reader doesn't know, only the id is told. */
export function recordAdsImpression(shown: Interstitial | string) {
  const slot: Pick<Interstitial, 'id'> & Partial<Interstitial> = typeof shown === 'string' ? {id: shown} : shown
  const {id, positionIndex, category} = slot
  reportEvent(EAnalyticsEvent.VIEW_AD, {id, position: positionIndex, category})
  AdvertisementsLogger.info({action: 'INTERSTITIAL_SHOWN', message: id})
  tellProviderOfImpression(id)
}
