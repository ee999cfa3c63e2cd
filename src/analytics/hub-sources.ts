import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createSeam} from '#/core/seam'
import {buildSettings} from '#/platform/build-settings'

import type {Facts, ReaderFacts} from './event-state'

/** What the hub asks of the layers above. */

/** The backend's present base address. */
export const getBaseUrl = createSeam('getBaseUrl', () => buildSettings.API_ENDPOINT)
export const getReaderFacts = createSeam('getReaderFacts', (): ReaderFacts => ({}))
/** State of the track player; nothing when it reports none. */
export const getPlaybackState = createSeam('getPlaybackState', async (): Promise<string | undefined> => undefined)
/** Offers an event to the event triggers; gives the type of the trigger that acted. */
export const handleTriggers = createSeam(
  'handleTriggers',
  async (_event: EAnalyticsEvent, _parameters?: Facts): Promise<string | undefined> => undefined,
)
