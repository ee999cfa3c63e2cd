import type {EAnalyticsEvent} from './event-names'

type Facts = Record<string, unknown>

/** An event with additional parameters, such as data about the open edition. */
export interface EnrichedAnalyticsEvent {
  event: EAnalyticsEvent
  contextData?: Facts
  parameters?: Facts
  contentItemContextData?: Facts
}

export type ReportedEvent = EAnalyticsEvent | Promise<EnrichedAnalyticsEvent | undefined>
type Receiver = (event: ReportedEvent, parameters?: Facts) => void

const early: Parameters<Receiver>[] = []
let receiver: Receiver = (...call) => void early.push(call)

/**
 * Sends an event to analytics. `event` is its name, or a promise of an enriched event. Can be called from any layer, returns at
 * once and never throws.
 */
export const reportEvent: Receiver = (event, parameters) => receiver(event, parameters)

/** Called by the analytics hub to receive all events, including those reported earlier. */
export function receiveEvents(next: Receiver) {
  receiver = next
  for (const call of early.splice(0)) next(...call)
}
