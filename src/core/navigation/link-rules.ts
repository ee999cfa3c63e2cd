import {createSeam} from '#/core/seam'

import type {RouteParams} from './container'

/** Whether a URL may be displayed in the app's web views. */
export const validateUrl = createSeam('validateUrl', (_url: string) => false)

/** Nests the params of a link, so that a settings screen opens above the settings menu. */
export const nestSettingsDeeplinkParams = createSeam(
  'nestSettingsDeeplinkParams',
  (_route: string, params: RouteParams) => params,
)
export const nestFlatSettingsDeeplinkParams = createSeam(
  'nestFlatSettingsDeeplinkParams',
  (_route: string, params: RouteParams) => params,
)

/** Whether a settings screen isn't available to this user. */
export const isPaneClosed = createSeam('isPaneClosed', (_route: unknown) => false)
