import type {EAnalyticsEvent} from './event-names'

type Facts = Record<string, unknown>

/** An event whose description was gathered by an enricher. */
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
 * The one way to tell the analytics that something happened, from any layer. Takes an event's name, or the promise of
 * its description. Never holds up or fails its caller.
 */
export const reportEvent: Receiver = (event, parameters) => receiver(event, parameters)

/** The analytics hub takes over here, with the events that came before it. */
export function receiveEvents(next: Receiver) {
  receiver = next
  for (const call of early.splice(0)) next(...call)
}
