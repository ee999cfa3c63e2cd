import {createSeam} from '#/core/seam'

import type {RouteParams} from './container'

/** Whether an address may be shown inside the application's own pages. */
export const validateUrl = createSeam('validateUrl', (_url: string) => false)

/** Nests the params of a link so that a settings pane opens above the settings menu. */
export const nestSettingsDeeplinkParams = createSeam(
  'nestSettingsDeeplinkParams',
  (_route: string, params: RouteParams) => params,
)
export const nestFlatSettingsDeeplinkParams = createSeam(
  'nestFlatSettingsDeeplinkParams',
  (_route: string, params: RouteParams) => params,
)

/** Whether a settings pane isn't meant for this reader. */
export const isPaneClosed = createSeam('isPaneClosed', (_route: unknown) => false)
