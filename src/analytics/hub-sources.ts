import {buildSettings} from '#/platform/build-settings'

import type {Facts, ReaderFacts} from './event-state'
import type {EAnalyticsEvent} from '#/core/events/event-names'

/** What the hub asks of the layers above. Each is registered by its owner; the values here hold until then. */
interface HubSources {
  /** The backend's present base address. */
  getBaseUrl: () => string
  getReaderFacts: () => ReaderFacts
  /** State of the track player; nothing when it reports none. */
  getPlaybackState: () => Promise<string | undefined>
  /** Offers an event to the event triggers; gives the type of the trigger that acted. */
  handleTriggers: (event: EAnalyticsEvent, parameters?: Facts) => Promise<string | undefined>
}

export const hubSources: HubSources = {
  getBaseUrl: () => buildSettings.API_ENDPOINT,
  getReaderFacts: () => ({}),
  getPlaybackState: async () => undefined,
  handleTriggers: async () => undefined,
}

export const registerHubSources = (sources: Partial<HubSources>) => void Object.assign(hubSources, sources)
