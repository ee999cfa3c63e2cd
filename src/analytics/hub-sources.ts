import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createSeam} from '#/core/seam'
import {buildSettings} from '#/platform/build-settings'

import type {Facts, ReaderFacts} from './event-state'

/** Current base URL of the backend. */
export const getBaseUrl = createSeam('getBaseUrl', () => buildSettings.API_ENDPOINT)
export const getReaderFacts = createSeam('getReaderFacts', (): ReaderFacts => ({}))
/** State of the audio player. Undefined if it reports none. */
export const getPlaybackState = createSeam('getPlaybackState', async (): Promise<string | undefined> => undefined)
/** Passes an event to the event triggers. Resolves with the type of the trigger that ran, if any. */
export const handleTriggers = createSeam(
  'handleTriggers',
  async (_event: EAnalyticsEvent, _parameters?: Facts): Promise<string | undefined> => undefined,
)
