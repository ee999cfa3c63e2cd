import {receiveEvents} from '#/core/report-event'

import type {EAnalyticsEvent} from './events'

export type EventParameters = Record<string, unknown>

/** An event whose description was gathered by an enricher. */
export interface EnrichedAnalyticsEvent {
  event: EAnalyticsEvent
  contextData?: Record<string, unknown>
  parameters?: EventParameters
  contentItemContextData?: Record<string, unknown>
}

export type ReportedEvent = EAnalyticsEvent | Promise<EnrichedAnalyticsEvent | undefined>

/** The one entry for everything that happens. Reporting never holds up or fails its caller. */
export const AnalyticsBaseManager = {
  receivedEvent(_event: ReportedEvent, _parameters?: EventParameters) {},
  onOpenSessionSuccess() {},
}

receiveEvents((event, parameters) => AnalyticsBaseManager.receivedEvent(event as EAnalyticsEvent, parameters))
