import type {EAnalyticsEvent} from '#/core/events/event-names'
import {createExtensionPoint} from '#/core/extension-points'
import {buildSettings} from '#/platform/build-settings'

import type {AnalyticsData, UserPreferences} from './event-state'

/** Returns the current base URL of the backend. */
export const getBaseUrl = createExtensionPoint('getBaseUrl', () => buildSettings.API_ENDPOINT)
export const getUserPreferences = createExtensionPoint('getUserPreferences', (): UserPreferences => ({}))
/** Returns the state of the audio player. Undefined is reported as "inactive". */
export const getPlaybackState = createExtensionPoint('getPlaybackState', async (): Promise<string | undefined> => undefined)
/**
 * Runs the action that an event triggers according to the configuration, such as opening a tutorial. Resolves with the type of
 * the trigger, or with undefined if no action had an effect.
 */
export const handleTriggers = createExtensionPoint(
  'handleTriggers',
  async (_event: EAnalyticsEvent, _parameters?: AnalyticsData): Promise<string | undefined> => undefined,
)
