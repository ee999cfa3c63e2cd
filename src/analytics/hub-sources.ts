import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createExtensionPoint} from '#/core/extension-points'
import {buildSettings} from '#/platform/build-settings'

import type {AnalyticsData, UserPreferences} from './event-state'

/** Current base URL of the backend. */
export const getBaseUrl = createExtensionPoint('getBaseUrl', () => buildSettings.API_ENDPOINT)
export const getUserPreferences = createExtensionPoint('getUserPreferences', (): UserPreferences => ({}))
/** State of the audio player. Undefined if it reports none. */
export const getPlaybackState = createExtensionPoint('getPlaybackState', async (): Promise<string | undefined> => undefined)
/** Passes an event to the event triggers. Resolves with the type of the trigger that ran, if any. */
export const handleTriggers = createExtensionPoint(
  'handleTriggers',
  async (_event: EAnalyticsEvent, _parameters?: AnalyticsData): Promise<string | undefined> => undefined,
)
