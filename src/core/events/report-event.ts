import type {EAnalyticsEvent} from './event-names'

type EventData = Record<string, unknown>

/** An event with additional parameters, such as data about the open edition. */
export interface EnrichedAnalyticsEvent {
  event: EAnalyticsEvent
  contextData?: EventData
  parameters?: EventData
  contentItemContextData?: EventData
}

export type ReportedEvent = EAnalyticsEvent | Promise<EnrichedAnalyticsEvent | undefined>
type Receiver = (event: ReportedEvent, parameters?: EventData) => void

const earlyEvents: Parameters<Receiver>[] = []
let currentReceiver: Receiver = (...call) => void earlyEvents.push(call)

/**
 * Sends an event to analytics. `event` is its name, or a promise of an enriched event. Can be called from any layer, returns at
 * once and never throws.
 */
export const reportEvent: Receiver = (event, parameters) => currentReceiver(event, parameters)

/** Called by the analytics hub to receive all events, including those reported earlier. */
export function receiveEvents(receiver: Receiver) {
  currentReceiver = receiver
  for (const call of earlyEvents.splice(0)) receiver(...call)
}
